using Quorvik.Core.Logging;

namespace Quorvik.Assets;

/// <summary>Loads one asset as soon as its bundle and all dependencies are open.</summary>
public sealed class AssetBundleLoadAssetOperation<T> : AssetBundleLoadOperation where T : class
{
    readonly AssetBundleManager m_manager;
    readonly string m_bundle, m_asset;
    readonly BundleWait m_wait;
    T? m_result;

    internal AssetBundleLoadAssetOperation(AssetBundleManager manager, string bundle, string asset)
    {
        (m_manager, m_bundle, m_asset) = (manager, bundle, asset);
        m_wait = new(manager, bundle);
    }

    /// <summary>Null until the operation has ended, and after a failure.</summary>
    public T? GetAsset() => m_result;

    protected override float RunningProgress => m_wait.ProgressWith(0);

    protected override async Task BeginAsync()
    {
        await m_wait.Wait();
        if (m_manager.GetLoadedAssetBundle(m_bundle, out string? error) is { } bundle) m_result = await bundle.LoadAsync<T>(m_asset);
        else Log.Error(LogID.ASSET_MANAGER, "{0}", error);
    }
}
