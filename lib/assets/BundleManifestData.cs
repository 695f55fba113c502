namespace Quorvik.Assets;

/// <summary>A manager bundle and the list that it contains.</summary>
sealed record BundleManifestData(Bundle Bundle, IReadOnlyList<AssetBundleInfo> Infos);
