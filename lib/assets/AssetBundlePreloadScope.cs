using Quorvik.Core.Logging;

namespace Quorvik.Assets;

/// <summary>The state of a preload scope. Loaded means that all operations have ended, even if some failed.</summary>
public enum ScopeState { None, Loading, Loaded }

/// <summary>A group of bundles that a feature loads in advance and releases together.</summary>
public sealed class AssetBundlePreloadScope(string scopeName)
{
    readonly List<string> m_usedAssetBundles = [];
    readonly List<AssetBundleDownloadOperation> m_uniqueDownloads = [];
    Task m_loading = Task.CompletedTask;
    int m_round;
    bool m_isHeld;

    public ScopeState State { get; private set; }

    /// <summary>The mean progress of all downloads of this scope.</summary>
    public float Progress
    {
        get
        {
            if (State != ScopeState.Loading || m_uniqueDownloads.Count == 0) return State == ScopeState.Loaded ? 1 : 0;
            float sum = 0;
            foreach (var download in m_uniqueDownloads) sum += download.Progress;
            return sum / m_uniqueDownloads.Count;
        }
    }

    public override string ToString() => scopeName;

    /// <summary>Must be called before the scope is loaded.</summary>
    public void AddAssetBundle(string assetBundleName)
    {
        if (State != ScopeState.None) Log.Error(LogID.ASSET_MANAGER, "Cannot add new asset bundle to an already started scope.");
        else if (!m_usedAssetBundles.Contains(assetBundleName)) m_usedAssetBundles.Add(assetBundleName);
    }

    /// <summary>Can be called before the bundles are initialised. The other bundles are loaded even if one fails.</summary>
    public Task LoadAssetBundles() => State == ScopeState.None ? m_loading = Load(++m_round) : m_loading;

    public void UnloadAssetBundles()
    {
        if (m_isHeld)
            foreach (string bundle in m_usedAssetBundles) AssetBundleManager.Instance.UnloadAssetBundle(bundle, this);
        m_isHeld = false;
        m_uniqueDownloads.Clear();
        State = ScopeState.None;
    }

    async Task Load(int round)
    {
        State = ScopeState.Loading;
        await Loop.Until(() => AssetBundleManager.Exists);
        if (HasEnded(round)) return;
        m_isHeld = true;
        foreach (string bundle in m_usedAssetBundles)
        {
            AssetBundleManager.Instance.LoadAssetBundle(bundle, this);
            AssetBundleManager.Instance.GetDownloadingBundleDependencies(bundle, m_uniqueDownloads);
        }
        foreach (var download in m_uniqueDownloads.ToArray()) await download.WaitForCompletion();
        if (HasEnded(round)) return;
        m_uniqueDownloads.Clear();
        State = ScopeState.Loaded;
    }

    /// <summary>While this load was waiting, the scope may have been unloaded, and even loaded again.</summary>
    bool HasEnded(int round) => State != ScopeState.Loading || round != m_round;
}
