using Quorvik.TreeFlowManager;

namespace Quorvik.Tutorial;

/// <summary>Decides when a tutorial starts or is skipped; asked in every frame, so it must be quick.</summary>
public abstract class ATutorialCondition
{
    public abstract bool IsConditionMet();
}

public static class TutorialListUtils
{
    /// <summary>True for an empty list, too.</summary>
    public static bool AllConditionsMet(this IReadOnlyList<ATutorialCondition> conditions)
    {
        for (int i = 0; i < conditions.Count; i++)
            if (!conditions[i].IsConditionMet()) return false;
        return true;
    }
}

/// <summary>Holds when another one does not.</summary>
public sealed class InvertCondition(ATutorialCondition condition) : ATutorialCondition
{
    public override bool IsConditionMet() => !condition.IsConditionMet();
}

/// <summary>Holds when one of two does.</summary>
public sealed class OrCondition(ATutorialCondition condition1, ATutorialCondition condition2) : ATutorialCondition
{
    public override bool IsConditionMet() => condition1.IsConditionMet() || condition2.IsConditionMet();
}

/// <summary>Holds when another tutorial is over.</summary>
public sealed class TutorialCompletedCondition(string tutorialId) : ATutorialCondition
{
    public override bool IsConditionMet() => TutorialManager.Instance.IsTutorialFinished(tutorialId);
}

/// <summary>Holds while a state of the flow is the active one, and the flow has come that far.</summary>
public sealed class TreeFlowCondition(string flowState, TreeFlowConditionType type = TreeFlowConditionType.ScreenLoaded)
    : ATutorialCondition
{
    public override bool IsConditionMet() =>
        FlowManager.Exists && FlowManager.Instance.ActiveState?.Name == flowState && type.IsMet();
}

/// <summary>How far a change of screens has to be.</summary>
public enum TreeFlowConditionType { ScreenLoaded, ScreenVisible, LoadingStarted }

static class TutorialTreeFlowStateUtils
{
    public static bool IsMet(this TreeFlowConditionType type)
    {
        var state = FlowManager.Instance.CurrentTransitionState;
        bool isIdle = !FlowManager.Instance.IsTransitioning;
        return type switch
        {
            TreeFlowConditionType.ScreenLoaded => isIdle || state == FlowManager.TransitionState.HidingLoading,
            TreeFlowConditionType.ScreenVisible => isIdle,
            // True also while nothing is going on: it only waits for a loading screen that is coming up.
            _ => state != FlowManager.TransitionState.ShowingLoading,
        };
    }
}
