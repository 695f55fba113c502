namespace Quorvik.Assets;

/// <summary>A bundle that somebody has asked for, whether it is loading, loaded or has failed.</summary>
sealed class LoadedAssetBundle
{
    /// <summary>Requests not yet released.</summary>
    public int ReferencedCount { get; set; }
    public Bundle? AssetBundle { get; set; }
    public AssetBundleDownloadOperation? Operation { get; set; }
    public string? Error { get; set; }
}
