using Quorvik.Core.Logging;

namespace Quorvik.Assets;

/// <summary>Something that is being loaded. Every operation ends, also one that fails.</summary>
public abstract class AssetBundleLoadOperation
{
    Task m_work = Task.CompletedTask;

    /// <summary>From 0 to 1; 1 when it has ended.</summary>
    public float Progress => m_work.IsCompleted ? 1 : RunningProgress;

    protected abstract float RunningProgress { get; }

    /// <summary>Never throws: the outcome tells whether it worked.</summary>
    public Task WaitForCompletion() => m_work;

    /// <summary>Tells a thread of its own to stop, and gives what signals that it has; null when there is none.</summary>
    public virtual WaitHandle? TerminateThread() => null;

    protected abstract Task BeginAsync();

    internal void StartOperation() => m_work = Run();

    async Task Run()
    {
        try { await BeginAsync(); }
        catch (Exception error) { Log.Error(LogID.ASSET_MANAGER, "{0}", error); }
    }
}
