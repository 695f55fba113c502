namespace Quorvik.TreeFlowManager;

/// <summary>A name under which a state, and all below it, can send the flow somewhere.</summary>
public sealed class FlowTrigger(string name, string? targetState = null)
{
    public string Name => name;
    /// <summary>Without one of its own, the trigger leads to the state of its name.</summary>
    public string TargetState { get; } = string.IsNullOrEmpty(targetState) ? name : targetState;
    /// <summary>Leads to the parent of the state that owns the trigger.</summary>
    public bool TriggerParent { get; init; }
    /// <summary>Puts a dynamic subtree on top of the active state, wherever the trigger was found.</summary>
    public bool ForceNestedDynamicState { get; init; }

    public static implicit operator FlowTrigger(string name) => new(name);
}
