namespace Quorvik.TreeFlowManager;

/// <summary>Thrown by a state while it opens, to send the flow elsewhere: `throw new InterruptFlowException("Shop", offer)`.</summary>
public sealed class InterruptFlowException(string trigger, object? context = null) : Exception($"On to {trigger}.")
{
    public string Trigger => trigger;
    /// <summary>What the trigger carries.</summary>
    public object? Context => context;
}

/// <summary>Where a state interrupted the flow.</summary>
enum InterruptState { None, FromPush, FromEnter }
