using Quorvik.StandIns;

namespace Quorvik.Assets;

/// <summary>Decides where each bundle is loaded from.</summary>
partial class AssetBundleManager
{
    /// <summary>The address of a bundle whose pack the store has not delivered yet.</summary>
    const string AAB = "AAB";

    readonly AssetBundleList m_list;
    readonly RemoteBundles? m_remote;
    readonly IAssetPacks m_packs;

    AssetBundleManager(AssetBundleList list, RemoteBundles? remote, string contentFolder)
    {
        (m_list, m_remote, StreamingAssetPath) = (list, remote, contentFolder);
        m_packs = new FolderAssetPacks(Path.Combine(contentFolder, "packs"), Path.Combine(App.DataFolder, "packs"));
    }

    /// <summary>The folder with the content installed with the game.</summary>
    public string StreamingAssetPath { get; }

    public bool IsAssetBundleValid(string assetBundleName) => InfoOf(assetBundleName) != null;

    /// <summary>Whether the bundle is excluded from this build.</summary>
    public bool IsBundleExcluded(string assetBundleName) => InfoOf(assetBundleName)?.IsExcluded == true;

    /// <summary>
    /// Whether the bundle can be opened without a download; also true for excluded bundles, which are never downloaded.
    /// </summary>
    public bool IsAssetBundleCached(string assetBundleName)
    {
        if (InfoOf(assetBundleName) is not { } info) return false;
        string? url = GetAssetBundleURL(info, out bool isLocal);
        return isLocal || url != AAB && m_remote!.Has(info);
    }

    /// <summary>A local path, an address on the server, or AAB. Null for excluded bundles.</summary>
    string? GetAssetBundleURL(AssetBundleInfo info, out bool isLocal)
    {
        isLocal = true;
        if (info.IsExcluded) return null;
        if (info.LocalPath != null) return info.LocalPath;
        if (info.DistributionMode.EmbeddedMode is BundleEmbeddedMode.FastFollow or BundleEmbeddedMode.OnDemand)
        {
            string? folder = m_packs.FolderOf(AssetBundleUtils.GetAssetPackNameForBundle(info.AssetBundleName));
            isLocal = folder != null;
            return isLocal ? AssetBundleList.FileIn(folder!, info.AssetBundleName) : AAB;
        }
        isLocal = m_remote == null || !info.DistributionMode.RemoteMode;
        return isLocal ? AssetBundleList.FileIn(StreamingAssetPath, info.AssetBundleName) : m_remote!.GetRemoteAssetBundleURL(info);
    }

    AssetBundleDownloadOperation Create(AssetBundleInfo info, string url, bool isLocal)
    {
        if (!isLocal) return url == AAB ? new AssetBundleDownloadOperationAssetPack(info, url, m_packs)
            : new AssetBundleDownloadOperationWeb(info, url, m_remote!);
        return info.LoadInMemory ? new AssetBundleDownloadOperationLocaMemory(info, url) : new AssetBundleDownloadOperationLocal(info, url);
    }

    AssetBundleInfo? InfoOf(string assetBundleName) => m_list.Find(AssetBundleList.NameOf(assetBundleName));
}
