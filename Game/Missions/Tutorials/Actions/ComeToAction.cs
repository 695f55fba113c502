using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;

/// <summary>
/// Opens a screen unless it is already open, so that a tutorial can continue after the game was closed. GameScreen starts a ride, and
/// the tutorial goes on while the loading screen still covers it.
/// </summary>
sealed class ComeToAction(TutorialHxWindow window, Func<object?>? context = null) : ATutorialAction
{
    readonly HxTreeFlowCondition m_isThere = HxTreeFlowCondition.ArrivalAt(window);

    public override async Task Perform(CancellationToken stop)
    {
        await Loop.Until(() => !FlowManager.Instance.IsTransitioning || m_isThere.IsConditionMet(), stop);
        if (m_isThere.IsConditionMet()) return;
        if (window == TutorialHxWindow.GameScreen)
            LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext(), validateAndFixCurrentRidingHorse: true);
        else await HxDeepLinkManager.Instance.PerformDeepLinkAsync(window.ToString(), context: context?.Invoke()).WaitAsync(stop);
        await Loop.Until(m_isThere.IsConditionMet, stop);
    }
}
