namespace Quorvik.Core;

/// <summary>Loading takes less, or more, until this is disposed; scopes lie within each other.</summary>
public sealed class BackgroundLoadingThreadPriorityScope : IDisposable
{
    readonly ThreadPriority m_before = BackgroundLoading.Priority;

    public BackgroundLoadingThreadPriorityScope(ThreadPriority priority) => BackgroundLoading.Priority = priority;

    public void Dispose() => BackgroundLoading.Priority = m_before;
}
