namespace Engine;

/// <summary>A cube map. Pixels holds the six sides in the order right, left, above, below, front, back.</summary>
public sealed class CubeTexture(int size, Format format = Format.Rgba16F)
    : Texture(new TextureShape(size, size, format, TextureShape.AllLevels(size, size), Cube: true), buildsMips: true);
