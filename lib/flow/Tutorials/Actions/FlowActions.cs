using Quorvik.TreeFlowManager;

namespace Quorvik.Tutorial;

/// <summary>
/// Fires a trigger, after a running transition if necessary, and waits until the new screen has reached a certain stage. This game
/// doesn't use it.
/// </summary>
public sealed class TreeFlowTriggerAction(string flowTrigger, TreeFlowConditionType type = TreeFlowConditionType.ScreenLoaded)
    : ATutorialAction
{
    public override async Task Perform(CancellationToken stop)
    {
        FlowManager.Instance.ReliableTrigger(flowTrigger);
        await Loop.Until(() => type.IsMet(), stop);
    }
}

/// <summary>Waits until a transition has reached a certain stage. This game doesn't use it.</summary>
public sealed class WaitForTreeFlowTransitionStateAction(TreeFlowConditionType type = TreeFlowConditionType.ScreenLoaded) : ATutorialAction
{
    public override async Task Perform(CancellationToken stop) => await Loop.Until(() => type.IsMet(), stop);
}

/// <summary>
/// Waits until a trigger is fired in a state (any trigger if none is named), without changing it. This game doesn't use it.
/// </summary>
public sealed class WaitForTreeFlowTriggerAction(string fromState, string trigger = "") : ATutorialAction
{
    public override async Task Perform(CancellationToken stop)
    {
        var fired = new TaskCompletionSource();
        FlowTriggerOverride? Watch(string name, FlowState? origin, FlowContext context)
        {
            if (origin?.Name == fromState && (trigger.Length == 0 || trigger == name)) fired.TrySetResult();
            return null;
        }
        FlowManager.Instance.TriggerSearch += Watch;
        try { await fired.Task.WaitAsync(stop); }
        finally { FlowManager.Instance.TriggerSearch -= Watch; }
    }
}

/// <summary>
/// Waits for one of several triggers and replaces it, so that the player gets to another screen. The object of the original trigger is
/// not passed on. This game doesn't use it.
/// </summary>
public class OverrideTreeFlowTriggerAction(params OverrideTreeFlowTriggerAction.Trigger[] triggers) : ATutorialAction
{
    /// <summary>Replaces the trigger of the same name when it is fired in this state.</summary>
    public readonly record struct Trigger(string FromState, FlowTriggerOverride OverrideTrigger);

    public override async Task Perform(CancellationToken stop)
    {
        bool isFinished = false;
        FlowTriggerOverride? Redirect(string name, FlowState? origin, FlowContext context)
        {
            foreach (var (fromState, instead) in triggers)
            {
                if (fromState != origin?.Name || instead.Trigger?.Name != name) continue;
                isFinished = true;
                context.SetUserData(GetContext());
                return instead;
            }
            return null;
        }
        FlowManager.Instance.TriggerSearch += Redirect;
        try { await Loop.Until(() => isFinished, stop); }
        finally { FlowManager.Instance.TriggerSearch -= Redirect; }
    }

    /// <summary>The object that the replaced trigger passes on.</summary>
    protected virtual object? GetContext() => null;
}
