/// <summary>Reports the selected trade to the driver.</summary>
static class TradeCommands
{
    public static void Add() => Driver.AddState("trade", static () =>
        HxWindow.Open.OfType<TradingScreen>().FirstOrDefault() is not { SelectedTradeDef: { } trade } screen ? null : new
        {
            tab = screen.CurrentTabTag, id = trade.ID, owned = TradingManager.Instance.OwnsTradeDef(trade),
            ready = TradingManager.Instance.CanExecuteTrade(trade),
            missing = TradingManager.Instance.GetPCCostOfMissingItems(TradingManager.Instance.GetMissingItems(trade, false)),
        });
}
