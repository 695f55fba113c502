using Quorvik.TreeFlowManager;

/// <summary>Will let neighbours trade with the player.</summary>
static class TradingScreen
{
    public sealed record ContextData(TradeDef? InitialTradeDef);

    public static void Launch(bool showLoadingScreen, TradeDef? initialTradeDef = null) => FlowManager.Instance.ReliableTriggerWithContext(
        "TradingScreen", new ContextData(initialTradeDef), showLoadingScreen, showLoadingScreen
            ? HxFlowManager.TRANSITION_LOADING_SCREEN : null);
}
