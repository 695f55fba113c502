namespace Quorvik.Assets;

/// <summary>The loaded asset and the number of its users, shared by all fields that refer to it.</summary>
sealed class AssetReference
{
    static readonly Dictionary<(Type, string Bundle, string Asset, string SubAsset), AssetReference> s_sharedReferences = [];

    public int ReferenceCount { get; set; }
    public object? Resource { get; set; }
    /// <summary>The running load operation.</summary>
    public Task Fetch { get; set; } = Task.CompletedTask;

    public static AssetReference? Find(Type type, string bundle, string asset, string subAsset) =>
        s_sharedReferences.GetValueOrDefault((type, bundle, asset, subAsset));

    public static AssetReference Of(Type type, string bundle, string asset, string subAsset) =>
        Find(type, bundle, asset, subAsset) ?? (s_sharedReferences[(type, bundle, asset, subAsset)] = new());

    [AtStart]
    static void Reset() => s_sharedReferences.Clear();
}
