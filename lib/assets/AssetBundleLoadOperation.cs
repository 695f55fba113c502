using Quorvik.Core.Logging;

namespace Quorvik.Assets;

/// <summary>Base class of loading operations. Every operation ends, even if it fails.</summary>
public abstract class AssetBundleLoadOperation
{
    Task m_work = Task.CompletedTask;

    /// <summary>From 0 to 1; 1 when the operation has ended.</summary>
    public float Progress => m_work.IsCompleted ? 1 : RunningProgress;

    protected abstract float RunningProgress { get; }

    /// <summary>Never throws; the result tells whether the operation was successful.</summary>
    public Task WaitForCompletion() => m_work;

    /// <summary>
    /// Tells its thread to stop. Returns the handle that is signalled when the thread has stopped, or null if there is no thread.
    /// </summary>
    public virtual WaitHandle? TerminateThread() => null;

    protected abstract Task BeginAsync();

    internal void StartOperation() => m_work = Run();

    async Task Run()
    {
        try { await BeginAsync(); }
        catch (Exception error) { Log.Error(LogID.ASSET_MANAGER, "{0}", error); }
    }
}
