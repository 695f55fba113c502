using Quorvik.Core.Logging;

namespace Quorvik.Assets;

/// <summary>How far a preload scope has come; Loaded says that all its loads have ended.</summary>
public enum ScopeState { None, Loading, Loaded }

/// <summary>Bundles that a feature loads together before it needs them, and releases together.</summary>
public sealed class AssetBundlePreloadScope(string scopeName)
{
    readonly List<string> m_usedAssetBundles = [];
    readonly List<AssetBundleDownloadOperation> m_uniqueDownloads = [];
    Task m_loading = Task.CompletedTask;
    int m_round;
    bool m_isHeld;

    public ScopeState State { get; private set; }

    /// <summary>The mean of all downloads that the scope has caused.</summary>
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

    /// <summary>Only before the scope is loaded.</summary>
    public void AddAssetBundle(string assetBundleName)
    {
        if (State != ScopeState.None) Log.Error(LogID.ASSET_MANAGER, "Cannot add new asset bundle to an already started scope.");
        else if (!m_usedAssetBundles.Contains(assetBundleName)) m_usedAssetBundles.Add(assetBundleName);
    }

    /// <summary>May begin before the bundles are initialised. A bundle that fails does not hold up the others.</summary>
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

    /// <summary>The scope may have been unloaded, and even loaded again, while this load was waiting.</summary>
    bool HasEnded(int round) => State != ScopeState.Loading || round != m_round;
}
