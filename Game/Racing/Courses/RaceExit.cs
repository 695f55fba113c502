using Quorvik.TreeFlowManager;

/// <summary>Leads from a race to the menus, from its result and from its pause.</summary>
static class RaceExit
{
    /// <summary>To a new level that is still to be celebrated, otherwise to the choice of courses.</summary>
    public static void Leave(string selectScreen)
    {
        GameplaySystemsManager.GetSystem<GameManager>()?.ExitOutOfGame();
        var levels = LevelUpManager.Instance;
        string[] end =
            // Lessons at home tell a new player what comes next.
            !HxTutorialManager.Instance.IsFTUEComplete() ? []
            : levels.PlayerLevelUpFlowPending ? ["PlayerLevelPopup"]
            : levels.ClosetLevelUpFlowPending ? ["ClosetLevelPopup"]
            : ["GameModesScreen", selectScreen];
        HxDeepLinkManager.Instance.PerformDeepLinkChain([.. ((string[])["ReturnToGame", "MainHubScreen", .. end])
            .Select(static trigger => new TriggerCommand(trigger, true, HxFlowManager.TRANSITION_LOADING_SCREEN))]);
    }
}
