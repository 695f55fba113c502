namespace Quorvik.UI;

/// <summary>What shaders are told about one mask, in its own units; rectangles are left, bottom, right and top.</summary>
sealed class SingleMaskParameters
{
    public const int Vectors = 6;

    /// <summary>Where the mask lies, and what lies between its borders; there, and on its texture.</summary>
    public Vector4 MaskRect, MaskBorder, MaskRectUV, MaskBorderUV;
    /// <summary>How often the texture between the borders is repeated.</summary>
    public Vector2 TileRepeat;
    public Matrix4x4 WorldToMask;
    public Texture? Texture;
    public bool IsSimple, InvertOutsides;

    public Texture ActiveTexture => Texture ?? Texture.White;

    /// <summary>In shares of the mask, from its lower left: the way there, its borders, these on the texture, and repeats.</summary>
    public void Write(Span<Vector4> into)
    {
        var size = new Vector2(Math.Max(MaskRect.Z - MaskRect.X, 0.001f), Math.Max(MaskRect.W - MaskRect.Y, 0.001f));
        into[0] = new Vector4(WorldToMask.M11, WorldToMask.M21, WorldToMask.M41 - MaskRect.X, 0) / size.X;
        into[1] = new Vector4(WorldToMask.M12, WorldToMask.M22, WorldToMask.M42 - MaskRect.Y, 0) / size.Y;
        into[0].W = InvertOutsides ? 1 : 0;
        into[2] = (MaskBorder - MaskRect) * new Vector4(1, 1, -1, -1) / new Vector4(size, size.X, size.Y);
        into[3] = new(MaskRectUV.X, MaskBorderUV.X, MaskBorderUV.Z, MaskRectUV.Z);
        into[4] = new(MaskRectUV.Y, MaskBorderUV.Y, MaskBorderUV.W, MaskRectUV.W);
        into[5] = new(TileRepeat, 0, 0);
    }
}
