using Quorvik.UI;

/// <summary>What members get on top of a swap; only they see it.</summary>
sealed class TradeSubscriberBonusUI(RewardItemComposite bonusItemComposite) : Component, IInformationView<TradeDef>
{
    public void Show(TradeDef trade)
    {
        var bonus = SubscriptionsManager.Instance.IsSubscribed ? TradingManager.Instance.GetSubscriberBonusForTrade(trade) : null;
        Owner.Active = bonus != null;
        if (bonus != null) bonusItemComposite.Show(bonus);
    }
}
