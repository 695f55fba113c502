namespace Quorvik.Assets;

/// <summary>Fetches a file from a server, or finds it among those that were fetched before.</summary>
sealed class AssetBundleDownloadOperationWeb(AssetBundleInfo info, RemoteBundles remote) : AssetBundleDownloadOperation(info)
{
    protected override async Task<Bundle?> Fetch()
    {
        bool wasKept = remote.Has(Info);
        string path = await InSlot(() => remote.Fetch(Info, this));
        if (IsPrefetch) return null;
        try { return await Open(path); }
        catch (InvalidDataException) when (wasKept)
        {
            // It has been damaged since; a new one helps.
            remote.Forget(Info);
            return await Open(await InSlot(() => remote.Fetch(Info, this)));
        }
    }
}
