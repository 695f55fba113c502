namespace Quorvik.Assets;

/// <summary>Opens a local file.</summary>
sealed class AssetBundleDownloadOperationLocal(AssetBundleInfo info, string url) : AssetBundleDownloadOperation(info, url)
{
    protected override async Task<Bundle?> Fetch() => IsPrefetch ? null : await Open(URL);
}
