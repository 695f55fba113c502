namespace Quorvik.UI;

/// <summary>What shaders are told about one mask, in its own units; rectangles are left, bottom, right and top.</summary>
sealed class SingleMaskParameters
{
    /// <summary>Where the mask lies, and what lies between its borders; there, and on its texture.</summary>
    public Vector4 MaskRect, MaskBorder, MaskRectUV, MaskBorderUV;
    /// <summary>How often the texture between the borders is repeated.</summary>
    public Vector2 TileRepeat;
    public Matrix4x4 WorldToMask;
    public Texture? Texture;
    public SoftMask.BorderMode BorderMode;
    public bool InvertOutsides;
    /// <summary>Only for masks that aren't simple.</summary>
    public SlicedTiledBorders SlicedTiledBorders => field ??= new();

    public Texture ActiveTexture => Texture ?? Texture.White;
}
