using Quorvik.Core;

namespace Quorvik.Assets;

/// <summary>Lets only three at a time fetch or read whole files. The game doesn't end before the threads that do.</summary>
sealed class AssetBundleLoader : SingletonBehaviour<AssetBundleLoader>
{
    const int MAX_CONCURRENT_DOWNLOAD_COUNT = 3;

    readonly SemaphoreSlim m_slots = new(MAX_CONCURRENT_DOWNLOAD_COUNT);
    readonly List<AssetBundleLoadOperation> m_threadedPendingLoadOperations = [];

    public async Task<T> InSlot<T>(Func<Task<T>> work)
    {
        await m_slots.WaitAsync();
        try { return await work(); }
        finally { m_slots.Release(); }
    }

    /// <summary>It is told to stop when the game ends.</summary>
    public void AddThreadedPendingLoadOperation(AssetBundleLoadOperation operation) => m_threadedPendingLoadOperations.Add(operation);

    public void RemoveThreadedPendingLoadOperation(AssetBundleLoadOperation operation) => m_threadedPendingLoadOperations.Remove(operation);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        foreach (var thread in m_threadedPendingLoadOperations.ConvertAll(static operation => operation.TerminateThread()))
            thread?.WaitOne();
    }
}
