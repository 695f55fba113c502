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
    public static void Leave(params IEnumerable<string> screens) => Leave(screens.Select(static screen => To(screen)));

    /// <summary>Opens a conversation in the main hub, and another screen after it.</summary>
    public static void ToConversation(string conversationID, string next) =>
        Leave([To("ConversationPopup", new ConversationPopup.ContextData(conversationID, next))]);

    static void Leave(IEnumerable<TriggerCommand> way)
    {
        GameplaySystemsManager.GetSystem<GameManager>()?.ExitOutOfGame();
        HxDeepLinkManager.Instance.PerformDeepLinkChain([To("ReturnToGame"), To("MainHubScreen"), .. way]);
    }

    static TriggerCommand To(string screen, object? context = null) => new(screen, context, true, HxFlowManager.TRANSITION_LOADING_SCREEN);
}
