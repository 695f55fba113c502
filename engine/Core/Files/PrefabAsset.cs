namespace Engine;

/// <summary>Stores prefabs in bundles. Only the name is written, because prefabs are code.</summary>
static class PrefabAsset
{
    const string Mark = "prefab ";

    public static bool Is(string kind) => kind.StartsWith(Mark, StringComparison.Ordinal);
    public static string KindOf(Prefab prefab) => Mark + prefab.Name;

    public static Prefab Load(string kind) =>
        Prefab.Named(kind[Mark.Length..]) ?? throw new InvalidDataException($"there is no prefab \"{kind[Mark.Length..]}\"");
}
