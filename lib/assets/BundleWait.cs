namespace Quorvik.Assets;

/// <summary>Waits until a bundle and all its dependencies are open or have failed.</summary>
sealed class BundleWait
{
    readonly AssetBundleManager m_manager;
    readonly string m_bundle;
    readonly List<AssetBundleDownloadOperation> m_operations = [];

    public BundleWait(AssetBundleManager manager, string bundle)
    {
        (m_manager, m_bundle) = (manager, bundle);
        manager.GetDownloadingBundleDependencies(bundle, m_operations);
    }

    /// <summary>The mean progress of all downloads and of the work that follows them (rest).</summary>
    public float ProgressWith(float rest)
    {
        foreach (var operation in m_operations) rest += operation.Progress;
        return rest / (m_operations.Count + 1);
    }

    public async Task Wait()
    {
        var left = new List<AssetBundleDownloadOperation>(m_operations);
        while (left.Count > 0)
        {
            foreach (var operation in left) await operation.WaitForCompletion();
            left.Clear();
            // A failed bundle may have been requested again in the meantime.
            m_manager.GetDownloadingBundleDependencies(m_bundle, left);
        }
    }
}
