namespace Quorvik.Assets;

/// <summary>Prevents UnloadUnusedAssets from running until it is disposed.</summary>
public readonly struct LoadCounterScope : IDisposable
{
    readonly AssetBundleManager m_manager;

    LoadCounterScope(AssetBundleManager manager) => m_manager = manager;

    public static LoadCounterScope Create()
    {
        AssetBundleManager.Instance.LoadCount++;
        return new(AssetBundleManager.Instance);
    }

    public void Dispose() => m_manager.LoadCount--;
}
