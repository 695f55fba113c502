namespace Quorvik.TreeFlowManager;

/// <summary>A named transition that is available in a state and all states below it.</summary>
public sealed class FlowTrigger(string name, string? targetState = null)
{
    public string Name => name;
    /// <summary>By default the state with the same name as the trigger.</summary>
    public string TargetState { get; } = string.IsNullOrEmpty(targetState) ? name : targetState;
    /// <summary>If true, it leads to the parent of the state that owns the trigger.</summary>
    public bool TriggerParent { get; init; }
    /// <summary>If true, a dynamic subtree is opened on top of the active state, wherever the trigger belongs.</summary>
    public bool ForceNestedDynamicState { get; init; }

    public static implicit operator FlowTrigger(string name) => new(name);
}
