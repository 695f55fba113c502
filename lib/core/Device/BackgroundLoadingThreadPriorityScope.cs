namespace Quorvik.Core;

/// <summary>Changes the priority of the loading threads until it is disposed. Scopes can be nested.</summary>
public sealed class BackgroundLoadingThreadPriorityScope : IDisposable
{
    readonly ThreadPriority m_before = BackgroundLoading.Priority;

    public BackgroundLoadingThreadPriorityScope(ThreadPriority priority) => BackgroundLoading.Priority = priority;

    public void Dispose() => BackgroundLoading.Priority = m_before;
}
