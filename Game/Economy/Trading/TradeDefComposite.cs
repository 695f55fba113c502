using Quorvik.UI;

/// <summary>Passes a trade to all views below it.</summary>
sealed class TradeDefComposite : AInformationComposite<TradeDef>;
