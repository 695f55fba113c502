using Quorvik.TreeFlowManager;

/// <summary>Will tell how far a story has come.</summary>
static class StoryHubScreen
{
    public const string MainStoryline = "main";

    public static void Launch(string storyline, bool withLoadingScreen) => FlowManager.Instance.ReliableTriggerWithContext("StoryHubScreen",
        storyline, withLoadingScreen, withLoadingScreen ? HxFlowManager.TRANSITION_LOADING_SCREEN : null);
}
