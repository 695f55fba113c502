namespace Engine;

/// <summary>What graphics without a material of their own are drawn with.</summary>
static class CanvasMaterials
{
    static readonly Lazy<Material> s_plain = new(() => new("Canvas/Image"));

    public static Material Plain => s_plain.Value;

    /// <summary>Copies that masks and hooks made can do it as well.</summary>
    public static bool TakesManyTextures(Material material) => material.Shader == Plain.Shader;

    /// <summary>Its shader wants to know what is a letter.</summary>
    public static bool TellsLetters(Material material) => TakesManyTextures(material) || material.Shader.Tag("Letters") == "Told";
}
