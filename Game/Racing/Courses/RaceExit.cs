using Quorvik.TreeFlowManager;

/// <summary>Leads from the result or the pause menu of a race back to the menus.</summary>
static class RaceExit
{
    /// <summary>Opens the selection of courses. If there is a new level to show, that comes first.</summary>
    public static void Leave(string selectScreen)
    {
        GameplaySystemsManager.GetSystem<GameManager>()?.ExitOutOfGame();
        var levels = LevelUpManager.Instance;
        TriggerCommand[] courses = [To("GameModesScreen"), To(selectScreen)];
        var celebration = new LevelCelebration(() => HxDeepLinkManager.Instance.PerformDeepLinkChain(courses));
        TriggerCommand[] end =
            // During the first hour, the tutorial decides what comes next.
            !HxTutorialManager.Instance.IsFTUEComplete() ? []
            : levels.PlayerLevelUpFlowPending ? [To("PlayerLevelPopup", celebration)]
            : levels.ClosetLevelUpFlowPending ? [To("ClosetLevelPopup", celebration)]
            : courses;
        HxDeepLinkManager.Instance.PerformDeepLinkChain([To("ReturnToGame"), To("MainHubScreen"), .. end]);
    }

    static TriggerCommand To(string screen, object? context = null) => new(screen, context, true, HxFlowManager.TRANSITION_LOADING_SCREEN);
}
