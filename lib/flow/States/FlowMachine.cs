namespace Quorvik.TreeFlowManager;

/// <summary>The tree of all states of a game.</summary>
public sealed class FlowMachine(FlowState rootState)
{
    public FlowState RootState => rootState;
    /// <summary>Subtrees that can be opened on top of any state.</summary>
    public IReadOnlyList<FlowDynamicState> DynamicStates { get; init; } = [];
    /// <summary>The loading screens by name; the first one is used if no name is given.</summary>
    public IReadOnlyList<SceneKeyValuePair> LoadingSceneKVP { get; init; } = [];

    public void OnInit()
    {
        Walk(static (state, _) =>
        {
            state.OnInit();
            return true;
        });
    }

    /// <summary>Visits all states, beginning with the main tree.</summary>
    public void Walk(Func<FlowState, int, bool> walker)
    {
        if (!rootState.WalkDepthFirst(walker)) return;
        foreach (var state in DynamicStates)
            if (!state.WalkDepthFirst(walker)) return;
    }

    public FlowState? FindState(string name)
    {
        if (rootState.FindState(name) is { } found) return found;
        foreach (var state in DynamicStates)
            if (state.FindState(name) is { } below) return below;
        return null;
    }

    /// <summary>Searches the trigger in the origin and then in its parents.</summary>
    public FlowTrigger? FindTrigger(string name, FlowState? origin, out FlowState? triggerState)
    {
        for (triggerState = origin; triggerState != null; triggerState = triggerState.Parent)
            if (triggerState.GetTrigger(name) is { } found) return found;
        return null;
    }

    public bool IsStateOwner(FlowState state)
    {
        if (state.IsTargetOrDescendant(rootState)) return true;
        foreach (var dynamic in DynamicStates)
            if (state.IsTargetOrDescendant(dynamic)) return true;
        return false;
    }

    /// <summary>
    /// Adds the states to leave and those to enter, both deepest first. Returns false if there is no path. If the target is in a dynamic
    /// subtree that is not open yet, nothing is left.
    /// </summary>
    public bool ListStateTraversal(FlowState? origin, FlowState target, List<FlowState> popList, List<FlowState> pushList)
    {
        if (target.Root is FlowDynamicState) origin = null;
        while (origin != null && !target.IsTargetOrDescendant(origin))
        {
            popList.Add(origin);
            origin = origin.Parent;
            if (origin == null) return false;
        }
        for (var state = target; state != null && state != origin; state = state.Parent) pushList.Add(state);
        return true;
    }
}

/// <summary>The name and the scene of a loading screen.</summary>
public sealed record SceneKeyValuePair(string Name, PlatformSceneField ScenePath);
