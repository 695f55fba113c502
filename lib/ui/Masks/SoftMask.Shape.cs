namespace Quorvik.UI;

// The part that calculates the position of the mask and the part of the texture that it uses.
public sealed partial class SoftMask
{
    readonly SingleMaskParameters m_parameters = new();

    internal SingleMaskParameters Parameters => m_parameters;

    enum MaskSource { Sprite, Texture }

    readonly record struct SourceParameters(Sprite? Sprite, BorderMode SpriteBorderMode, Texture? Texture, Rect TextureUVRect);

    SourceParameters Source => m_source == MaskSource.Sprite
        ? new(m_sprite, SpriteBorderMode, m_sprite?.Texture, DefaultUVRect)
        : new(null, BorderMode.Simple, m_texture, TextureUVRect);

    void CalculateMaskParameters()
    {
        var source = Source;
        m_parameters.WorldToMask = WorldToMask();
        m_parameters.Texture = source.Texture;
        m_parameters.InvertOutsides = InvertMask;
        if (source.Sprite == null) PutWhole(LocalMaskRect, Mathr.ToVector(source.TextureUVRect));
        else if (source.SpriteBorderMode == BorderMode.Simple) PutSimple(source.Sprite);
        else PutBordered(source.Sprite, source.SpriteBorderMode);
    }

    /// <summary>Graphics are drawn in the coordinates of the canvas that draws them, so convert from there.</summary>
    Matrix4x4 WorldToMask()
    {
        for (Transform? at = Transform; at != null; at = at.Parent)
            if (at.Owner.Get<Canvas>() is { DrawsAlone: true }) return at.ToWorld * MaskTransform.ToLocal;
        return MaskTransform.ToLocal;
    }

    Vector4 LocalMaskRect => Mathr.ToVector(MaskTransform.Rect);

    void PutWhole(Vector4 rect, Vector4 uv)
    {
        m_parameters.BorderMode = BorderMode.Simple;
        m_parameters.MaskRect = m_parameters.MaskBorder = rect;
        m_parameters.MaskRectUV = m_parameters.MaskBorderUV = uv;
    }

    /// <summary>Leaves out the transparent border that was cut off around the sprite.</summary>
    void PutSimple(Sprite sprite)
    {
        var size = SpritePoints.SizeOf(sprite);
        var rect = PreserveAspect ? CalculateAspectRatio(size) : LocalMaskRect;
        PutWhole(Mathr.ApplyBorder(rect, Mathr.Mul(Mathr.ToVector(sprite.Padding), Mathr.Size(rect) / size)), sprite.OuterUv);
    }

    void PutBordered(Sprite sprite, BorderMode mode)
    {
        var rect = LocalMaskRect;
        float scale = SpriteToCanvasScale(sprite);
        var border = SpritePoints.AdjustBorders(SpritePoints.BorderOf(sprite) * scale, MaskTransform.Rect.Size);
        m_parameters.BorderMode = mode;
        m_parameters.MaskRect = Mathr.ApplyBorder(rect, Mathr.ToVector(sprite.Padding * scale));
        m_parameters.MaskBorder = Mathr.ApplyBorder(rect, Mathr.ToVector(border));
        (m_parameters.MaskRectUV, m_parameters.MaskBorderUV) = (sprite.OuterUv, sprite.InnerUv);
        m_parameters.TileRepeat = MaskRepeat(sprite, scale);
        m_parameters.SlicedTiledBorders.CalculateSlicedAndTiledBorders(m_parameters);
    }

    /// <summary>The largest rectangle with these proportions that fits.</summary>
    Vector4 CalculateAspectRatio(Vector2 size)
    {
        var room = MaskTransform.Rect.Size;
        var half = size * Math.Min(room.X / size.X, room.Y / size.Y) / 2;
        return new(-half, half.X, half.Y);
    }

    float SpriteToCanvasScale(Sprite sprite) => (Owner.GetAbove<Canvas>()?.Root.UnitsPerPixel ?? 1) / sprite.PixelsPerUnit;

    /// <summary>How often the part between the sprite's borders fits into the mask.</summary>
    Vector2 MaskRepeat(Sprite sprite, float scale)
    {
        var (own, area) = (sprite.Border, sprite.Area);
        var tile = new Vector2(area.Width - own.Left - own.Right, area.Height - own.Bottom - own.Top) * scale;
        return Mathr.Size(m_parameters.MaskBorder) / Vector2.Max(tile, new(0.001f));
    }
}
