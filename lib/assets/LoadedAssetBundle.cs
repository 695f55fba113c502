namespace Quorvik.Assets;

/// <summary>The state of a requested bundle: loading, loaded or failed.</summary>
sealed class LoadedAssetBundle
{
    /// <summary>The number of requests that have not been released.</summary>
    public int ReferencedCount { get; set; }
    public Bundle? AssetBundle { get; set; }
    public AssetBundleDownloadOperation? Operation { get; set; }
    public string? Error { get; set; }
}
