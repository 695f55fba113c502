namespace Quorvik.TreeFlowManager;

/// <summary>What a search hook puts in the place of a trigger that is being fired.</summary>
public sealed record FlowTriggerOverride
{
    /// <summary>Null keeps the trigger that was asked for.</summary>
    public FlowTrigger? Trigger { get; init; }
    public bool ShowLoadingScreen { get; init; }
    public string LoadingScreen { get; init; } = "";
}

/// <summary>May answer with something else to do; null leaves the trigger to others.</summary>
public delegate FlowTriggerOverride? TriggerSearchDelegate(string trigger, FlowState? origin, FlowContext context);
