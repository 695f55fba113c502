using Quorvik.TreeFlowManager;

/// <summary>Will show how the summer begins.</summary>
static class IntroCutsceneScreen
{
    public static void Launch(bool showSubtitles) => FlowManager.Instance.ReliableTriggerWithContext("IntroCutsceneScreen", showSubtitles);
}
