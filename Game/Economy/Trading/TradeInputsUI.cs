using Quorvik.UI;

/// <summary>Shows the required items of a trade in one line, as icons with amounts.</summary>
sealed class TradeInputsUI(ASmartText text) : Component, IInformationView<TradeDef>
{
    public void Show(TradeDef trade) =>
        text.Text = string.Join("  ", trade.InputItems.Select(static item => $"{item.Quantity}<img=icon_{item.ItemID}/>"));
}
