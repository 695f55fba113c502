namespace Quorvik.UI;

/// <summary>
/// The nine parts of a mask with borders. The shader selects the part at a position by a number made of bits: 1 and 2 if it is past the
/// left and the lower border, 4 and 8 if it has reached the right and the upper border.
/// </summary>
sealed class SlicedTiledBorders
{
    public const int MAX_VARIANTS = 16;

    static readonly Vector2[] s_vectorVariants = [new(0, 0), new(0, 1), new(1, 0), new(1, 1)];

    /// <summary>Start and end of each part on the texture.</summary>
    public readonly Vector4[] Borders_uu1_uu2 = new Vector4[MAX_VARIANTS];
    /// <summary>Start and size of each part in the mask.</summary>
    public readonly Vector4[] Borders_aa1_w = new Vector4[MAX_VARIANTS];
    /// <summary>How often the texture is repeated in each part; 0 along a border.</summary>
    public readonly Vector4[] Borders_repeat = new Vector4[MAX_VARIANTS];

    public void CalculateSlicedAndTiledBorders(SingleMaskParameters mask)
    {
        foreach (var past in s_vectorVariants)
            foreach (var reached in s_vectorVariants)
            {
                int piece = (int)(past.X + 2 * past.Y + 4 * reached.X + 8 * reached.Y);
                var (from, to) = Ends(mask.MaskRect, mask.MaskBorder, past, reached);
                var (uvFrom, uvTo) = Ends(mask.MaskRectUV, mask.MaskBorderUV, past, reached);
                var size = to - from;
                if (size.LengthSquared() < 1e-10f) (size, uvTo) = (Vector2.One, uvFrom);
                Borders_uu1_uu2[piece] = new(uvFrom, uvTo.X, uvTo.Y);
                Borders_aa1_w[piece] = new(from, size.X, size.Y);
                Borders_repeat[piece] = mask.BorderMode == SoftMask.BorderMode.Tiled
                    ? new(mask.TileRepeat * past * (Vector2.One - reached), 0, 0) : Vector4.One;
            }
    }

    /// <summary>Calculates both axes separately: the start and end of the first border, of the middle or of the last border.</summary>
    static (Vector2 From, Vector2 To) Ends(Vector4 outer, Vector4 inner, Vector2 past, Vector2 reached)
    {
        Vector2 first = (Vector2.One - past) * (Vector2.One - reached), middle = past * (Vector2.One - reached), last = past * reached;
        Vector2 innerMin = new(inner.X, inner.Y), innerMax = new(inner.Z, inner.W);
        return (new Vector2(outer.X, outer.Y) * first + innerMin * middle + innerMax * last,
            innerMin * first + innerMax * middle + new Vector2(outer.Z, outer.W) * last);
    }
}
