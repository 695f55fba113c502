using Quorvik.TreeFlowManager;

/// <summary>Will show the competitions.</summary>
static class DressUpCompSelectScreen
{
    /// <summary>What is shown first: what can be entered, or what was.</summary>
    public enum ScreenMode { None, CurrentComps, SubmittedComps }

    public static void Launch(ScreenMode mode, bool loadingScreen) => FlowManager.Instance.ReliableTriggerWithContext(
        "DressUpCompSelectScreen", mode, loadingScreen, loadingScreen ? HxFlowManager.TRANSITION_LOADING_SCREEN : null);
}
