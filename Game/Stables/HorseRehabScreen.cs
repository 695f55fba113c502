using Quorvik.TreeFlowManager;

/// <summary>Will show the horses in care.</summary>
static class HorseRehabScreen
{
    /// <summary>Which horse to show first; -1 for none in particular.</summary>
    public sealed record ContextData(long HorseToSelect = -1);

    public static void Launch(bool loadingScreen) => FlowManager.Instance.ReliableTrigger("HorseRehabScreen", loadingScreen,
        loadingScreen ? HxFlowManager.TRANSITION_LOADING_SCREEN : null);
}
