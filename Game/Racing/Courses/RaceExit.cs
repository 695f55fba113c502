using Quorvik.TreeFlowManager;

/// <summary>Leads from a race back to the menus.</summary>
static class RaceExit
{
    /// <summary>Opens the list of levels if there is a new level to show, and otherwise the selection of courses.</summary>
    public static void ToLevelsOrCourses(string selectScreen) => Leave(
        LevelUpManager.Instance.PlayerLevelUpFlowPending ? ["PlayerLevelPopup"]
        : LevelUpManager.Instance.ClosetLevelUpFlowPending ? ["ClosetLevelPopup"]
        : ["GameModesScreen", selectScreen]);

    /// <summary>Opens these screens one after the other, beginning in the main hub.</summary>
    public static void Leave(params IEnumerable<string> screens)
    {
        GameplaySystemsManager.GetSystem<GameManager>()?.ExitOutOfGame();
        HxDeepLinkManager.Instance.PerformDeepLinkChain([To("ReturnToGame"), To("MainHubScreen"), .. screens.Select(To)]);
    }

    static TriggerCommand To(string screen) => new(screen, true, HxFlowManager.TRANSITION_LOADING_SCREEN);
}
