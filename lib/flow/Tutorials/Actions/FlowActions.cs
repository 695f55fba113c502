using Quorvik.TreeFlowManager;

namespace Quorvik.Tutorial;

/// <summary>Fires a trigger, after the change of screens that may be running, and waits until the new screen is that far.</summary>
public sealed class TreeFlowTriggerAction(string flowTrigger, TreeFlowConditionType type = TreeFlowConditionType.ScreenLoaded)
    : ATutorialAction
{
    public override async Task Perform(CancellationToken stop)
    {
        FlowManager.Instance.ReliableTrigger(flowTrigger);
        await Loop.Until(() => type.IsMet(), stop);
    }
}

/// <summary>Waits until a change of screens is that far.</summary>
public sealed class WaitForTreeFlowTransitionStateAction(TreeFlowConditionType type = TreeFlowConditionType.ScreenLoaded) : ATutorialAction
{
    public override async Task Perform(CancellationToken stop) => await Loop.Until(() => type.IsMet(), stop);
}

/// <summary>Waits until the player leaves a state by a trigger, or by any when none is named; the trigger works as ever.</summary>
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

/// <summary>Waits for one of several triggers, and sends the player elsewhere than it would; what it carried stays behind.</summary>
public class OverrideTreeFlowTriggerAction(params OverrideTreeFlowTriggerAction.Trigger[] triggers) : ATutorialAction
{
    /// <summary>In this state, the trigger of the same name leads where this one says.</summary>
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

    /// <summary>What the trigger carries instead.</summary>
    protected virtual object? GetContext() => null;
}
