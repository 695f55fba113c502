namespace Engine;

/// <summary>What graphics without a material of their own are drawn with.</summary>
static class CanvasMaterials
{
    static readonly Lazy<Material> s_image = new(() => new("Canvas/Image")), s_text = new(() => new("Canvas/Text"));

    public static Material For(Texture? texture) => texture is FontPage ? s_text.Value : s_image.Value;
}
