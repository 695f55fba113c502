using Quorvik.UI;

/// <summary>The ingredients of a swap in one line, as pictures with their numbers.</summary>
sealed class TradeInputsUI(ASmartText text) : Component, IInformationView<TradeDef>
{
    public void Show(TradeDef trade) =>
        text.Text = string.Join("  ", trade.InputItems.Select(static item => $"{item.Quantity}<img=icon_{item.ItemID}/>"));
}
