using Quorvik.TreeFlowManager;

/// <summary>Will offer what is missing for a swap.</summary>
static class PurchaseMissingTradeItemsPopup
{
    public sealed record ContextData(TradeDef TradeDef, CurrentTradeUI? CurrentTradeUI);

    public static void Launch(TradeDef trade, CurrentTradeUI? currentTradeUI) =>
        FlowManager.Instance.TriggerWithContext("PurchaseMissingTradeItemsPopup", new ContextData(trade, currentTradeUI));
}
