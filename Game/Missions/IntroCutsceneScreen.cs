using Quorvik.TreeFlowManager;

/// <summary>Will show how the summer begins.</summary>
static class IntroCutsceneScreen
{
    /// <summary>However it ends.</summary>
    public static event Action? OnCutsceneFinishedOrSkipped { add { } remove { } }

    public static void Launch(bool showSubtitles) => FlowManager.Instance.ReliableTriggerWithContext("IntroCutsceneScreen", showSubtitles);
}
