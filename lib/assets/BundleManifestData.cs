namespace Quorvik.Assets;

/// <summary>An open bundle that tells of others, and what it tells.</summary>
sealed record BundleManifestData(Bundle Bundle, IReadOnlyList<AssetBundleInfo> Infos);
