using Quorvik.Core.Logging;

namespace Quorvik.TreeFlowManager;

// Determines to which state a trigger leads.
public partial class FlowManager
{
    bool m_isSettingUp;

    /// <summary>Keeps the trigger's object in the context only if the trigger leads to a state.</summary>
    bool SetUpTrigger(in TriggerCommand command, out FlowTransitionParams transition)
    {
        object? before = m_context.UserDataOrNull<object>();
        m_context.SetUserData(command.Context);
        m_isSettingUp = true;
        bool leads = false;
        try { return leads = Resolve(command, out transition); }
        finally
        {
            m_isSettingUp = false;
            if (leads) m_context.IsByPlayer = command.IsByPlayer;
            else m_context.SetUserData(before);
        }
    }

    bool Resolve(in TriggerCommand command, out FlowTransitionParams transition)
    {
        transition = default;
        var replaced = AskHooks(command.Trigger);
        string? loadingScreen = replaced == null
            ? GetLoadingScreenName(command.ShowLoadingScreen, command.LoadingScreen)
            : GetLoadingScreenName(replaced.ShowLoadingScreen, replaced.LoadingScreen);
        var owner = ActiveState;
        var trigger = replaced?.Trigger ?? FlowMachine.FindTrigger(command.Trigger, ActiveState, out owner);
        if (trigger == null)
        {
            Log.Error(LogID.FLOW_SYSTEM, "Cannot find trigger {0} from state {1}!", command.Trigger, NameOf(ActiveState));
            return false;
        }
        var named = trigger.TriggerParent ? owner?.Parent : FlowMachine.FindState(trigger.TargetState);
        if (named?.DestinationState is not { } target)
        {
            Log.Error(LogID.FLOW_SYSTEM,
                "Trigger {0}:{1} pointing to invalid state {2}!\n Make sure it is under a valid state hierarchy for the current "
                + "target platform!",
                NameOf(ActiveState), trigger.Name, trigger.TargetState);
            return false;
        }
        transition = new(WayFrom(owner, trigger, target), target, loadingScreen);
        return true;
    }

    FlowTriggerOverride? AskHooks(string trigger)
    {
        foreach (var hook in Delegate.EnumerateInvocationList(TriggerSearch))
            try
            {
                if (hook(trigger, ActiveState, m_context) is { } answer) return answer;
            }
            catch (Exception error) { Report(error); }
        return null;
    }

    /// <summary>Returns the state from which the target is entered, and adds the states to leave to m_popList.</summary>
    FlowState? WayFrom(FlowState? owner, FlowTrigger trigger, FlowState target)
    {
        if (target == ActiveState) return ActiveState;
        if (target.Root is FlowDynamicState)
        {
            if (trigger.ForceNestedDynamicState || IsDirectStateToTriggerState(ActiveState, owner)) return ActiveState;
            owner = PlaceOfReplaced(owner);
        }
        // The subtree of the target is open further down. It is opened again, and the states below it stay.
        else if (target.ParentDynamicState is { } open && owner?.IsTargetOrDescendant(open) != true) owner = open.Parent;
        for (var state = ActiveState; state != null && state != owner; state = state.Parent) m_popList.Add(state);
        return owner;
    }

    /// <summary>The trigger belongs to a state below the open subtree, so the new subtree replaces the open one.</summary>
    FlowState? PlaceOfReplaced(FlowState? owner)
    {
        for (var subtree = ActiveState?.ParentDynamicState; subtree != null; subtree = subtree.Parent?.ParentDynamicState)
            if (IsDirectStateToTriggerState(subtree.Parent, owner)) return subtree.Parent;
        return owner;
    }

    /// <summary>Whether there is no other dynamic subtree between the two states.</summary>
    static bool IsDirectStateToTriggerState(FlowState? state, FlowState? owner)
    {
        while (state != owner && state is not (null or FlowDynamicState)) state = state.Parent;
        return state == owner;
    }

    static string NameOf(FlowState? state) => state?.Name ?? "[none]";
}
