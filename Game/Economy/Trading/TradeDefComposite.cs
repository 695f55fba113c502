using Quorvik.UI;

/// <summary>Hands a trade to all views below.</summary>
sealed class TradeDefComposite : AInformationComposite<TradeDef>;
