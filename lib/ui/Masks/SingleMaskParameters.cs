namespace Quorvik.UI;

/// <summary>The shader values of one mask, in its local coordinates. Rectangles are in the order left, bottom, right, top.</summary>
sealed class SingleMaskParameters
{
    /// <summary>The rectangle of the mask and its inner part between the borders, each in local and in texture coordinates.</summary>
    public Vector4 MaskRect, MaskBorder, MaskRectUV, MaskBorderUV;
    /// <summary>How often the texture between the borders is repeated.</summary>
    public Vector2 TileRepeat;
    public Matrix4x4 WorldToMask;
    public Texture? Texture;
    public SoftMask.BorderMode BorderMode;
    public bool InvertOutsides;
    /// <summary>Only used for masks with borders.</summary>
    public SlicedTiledBorders SlicedTiledBorders => field ??= new();

    public Texture ActiveTexture => Texture ?? Texture.White;
}
