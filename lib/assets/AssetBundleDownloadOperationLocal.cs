namespace Quorvik.Assets;

/// <summary>Opens a file that lies here.</summary>
sealed class AssetBundleDownloadOperationLocal(AssetBundleInfo info, string path) : AssetBundleDownloadOperation(info)
{
    protected override async Task<Bundle?> Fetch() => IsPrefetch ? null : await Open(path);
}
