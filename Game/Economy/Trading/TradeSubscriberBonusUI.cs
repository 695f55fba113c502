using Quorvik.UI;

/// <summary>Shows the bonus that members get for a trade; hidden for other players.</summary>
sealed class TradeSubscriberBonusUI(RewardItemComposite bonusItemComposite) : Component, IInformationView<TradeDef>
{
    public void Show(TradeDef trade)
    {
        var bonus = SubscriptionsManager.Instance.IsSubscribed ? TradingManager.Instance.GetSubscriberBonusForTrade(trade) : null;
        Owner.Active = bonus != null;
        if (bonus != null) bonusItemComposite.Show(bonus);
    }
}
