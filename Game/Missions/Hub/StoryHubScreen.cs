using Quorvik.TreeFlowManager;

/// <summary>Will tell how far a story has come.</summary>
static class StoryHubScreen
{
    public const string MainStoryline = "main";

    /// <summary>Until the story can be read, the ledger opens at the errands.</summary>
    public static string Place => Scenes.Exists("StoryHubScreen") ? "StoryHubScreen" : "DailyMissionsScreen";

    public static void Launch(string storyline, bool withLoadingScreen) => FlowManager.Instance.ReliableTriggerWithContext("StoryHubScreen",
        storyline, withLoadingScreen, withLoadingScreen ? HxFlowManager.TRANSITION_LOADING_SCREEN : null);
}
