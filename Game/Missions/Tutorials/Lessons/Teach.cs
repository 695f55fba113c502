using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;

/// <summary>What many lessons are made of.</summary>
static class Teach
{
    /// <summary>A part of the first hour: it begins as soon as the last one is over, wherever the player is by then.</summary>
    public static ATutorialCondition[] After(string lesson) => [new TutorialCompletedCondition(lesson), new IsSettledCondition()];

    /// <summary>Menus without ways out: only what the lesson is about leads on.</summary>
    public static ATutorialAction ClosedFrame(MenuFrameElements shown = MenuFrameElements.DisableVelqorID) =>
        new MenuFrameOverrideAction(MenuFrameOverrideAction.OverrideAction.Set, shown);

    /// <summary>Lets the player look at a place that is new to her before a lesson darkens or covers it.</summary>
    public static ATutorialAction[] FirstSight =>
        [new BlockInputAction(), new WaitForSecondsAction(FirstSightSeconds), new BlockInputAction(false)];

    const float FirstSightSeconds = 2;

    public static ATutorialAction OpenFrame => new MenuFrameOverrideAction(MenuFrameOverrideAction.OverrideAction.Clear);
}

/// <summary>The game has started, and no change of screens is on its way.</summary>
sealed class IsSettledCondition : ATutorialCondition
{
    public override bool IsConditionMet() => FlowManager.Exists && !FlowManager.Instance.IsTransitioning
        && FlowManager.Instance.ActiveState?.Name is not (null or "Root" or "Boot" or "TitleScreen" or "IntroCutsceneScreen");
}

/// <summary>Steps that are left out when there is nothing to do any more.</summary>
sealed class IfAction(Func<bool> test, params ATutorialAction[] steps) : ATutorialAction
{
    public override async Task Perform(CancellationToken stop)
    {
        if (!test()) return;
        foreach (var step in steps) await step.Perform(stop);
    }
}
