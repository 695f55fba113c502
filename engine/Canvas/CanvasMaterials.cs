namespace Engine;

/// <summary>The materials of graphics that set none of their own.</summary>
static class CanvasMaterials
{
    static readonly Lazy<Material> s_plain = new(() => new("Canvas/Image"));

    public static Material Plain => s_plain.Value;

    /// <summary>
    /// Whether one draw may use several textures. Compares the shader, so that copies made by masks and hooks count, too.
    /// </summary>
    public static bool TakesManyTextures(Material material) => material.Shader == Plain.Shader;

    /// <summary>Whether the shader needs to know which shapes are letters.</summary>
    public static bool MarksLetters(Material material) => TakesManyTextures(material) || material.Shader.Tag("Letters") == "Told";
}
