namespace Quorvik.TreeFlowManager;

/// <summary>Replaces a trigger that is being fired; returned by listeners of TriggerSearch.</summary>
public sealed record FlowTriggerOverride
{
    /// <summary>Null keeps the original trigger.</summary>
    public FlowTrigger? Trigger { get; init; }
    public bool ShowLoadingScreen { get; init; }
    public string LoadingScreen { get; init; } = "";
}

/// <summary>Returns a replacement for the trigger, or null.</summary>
public delegate FlowTriggerOverride? TriggerSearchDelegate(string trigger, FlowState? origin, FlowContext context);
