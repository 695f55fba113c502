namespace Quorvik.TreeFlowManager;

/// <summary>
/// Thrown by a state while it opens, to go to another state instead: `throw new InterruptFlowException("Shop", offer)`.
/// </summary>
public sealed class InterruptFlowException(string trigger, object? context = null) : Exception($"On to {trigger}.")
{
    public string Trigger => trigger;
    /// <summary>The object that the trigger passes on.</summary>
    public object? Context => context;
}

/// <summary>The step in which a state interrupted the flow.</summary>
enum InterruptState { None, FromPush, FromEnter }
