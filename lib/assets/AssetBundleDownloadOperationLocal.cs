namespace Quorvik.Assets;

/// <summary>Opens a file that lies here.</summary>
sealed class AssetBundleDownloadOperationLocal(AssetBundleInfo info, string url) : AssetBundleDownloadOperation(info, url)
{
    protected override async Task<Bundle?> Fetch() => IsPrefetch ? null : await Open(URL);
}
