using Quorvik.TreeFlowManager;

/// <summary>Leads from the result or the pause menu of a race back to the menus.</summary>
static class RaceExit
{
    /// <summary>Opens the list of levels if there is a new level to show, otherwise the selection of courses.</summary>
    public static void Leave(string selectScreen)
    {
        GameplaySystemsManager.GetSystem<GameManager>()?.ExitOutOfGame();
        var levels = LevelUpManager.Instance;
        string[] end =
            // During the first hour, the tutorial decides what comes next.
            !HxTutorialManager.Instance.IsFTUEComplete() ? []
            : levels.PlayerLevelUpFlowPending ? ["PlayerLevelPopup"]
            : levels.ClosetLevelUpFlowPending ? ["ClosetLevelPopup"]
            : ["GameModesScreen", selectScreen];
        HxDeepLinkManager.Instance.PerformDeepLinkChain([.. ((string[])["ReturnToGame", "MainHubScreen", .. end])
            .Select(static trigger => new TriggerCommand(trigger, true, HxFlowManager.TRANSITION_LOADING_SCREEN))]);
    }
}
