namespace Quorvik.Core;

/// <summary>Reuses materials, by shader. They still have the values that the last user set.</summary>
public static class MaterialPool
{
    static readonly Dictionary<Shader, Stack<Material>> s_materialPoolDictionary = [];

    public static Material Get(Shader shader) =>
        s_materialPoolDictionary.TryGetValue(shader, out var free) && free.TryPop(out var material) ? material : new(shader);

    public static void Release(Material material)
    {
        if (!s_materialPoolDictionary.TryGetValue(material.Shader, out var free)) s_materialPoolDictionary[material.Shader] = free = new();
        free.Push(material);
    }

    [AtStart]
    static void Reset() => s_materialPoolDictionary.Clear();
}
