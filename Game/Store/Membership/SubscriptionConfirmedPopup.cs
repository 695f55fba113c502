using Quorvik.TreeFlowManager;

/// <summary>Welcomes a new member and shows the rewards that come with the plan.</summary>
sealed class SubscriptionConfirmedPopup : AMemberRewardsPopup<SubscriptionConfirmedPopup.ContextData>
{
    public sealed record ContextData(SubscriptionOfferType OfferType, RewardItemList RewardsGiven);

    protected override RewardItemList Rewards => Context.RewardsGiven;

    [Scene("SubscriptionConfirmedPopup")]
    static void Build(Scene scene)
    {
        var popup = new SubscriptionConfirmedPopup();
        scene.AddPopup(popup, popup.Build("subscriptions.confirmed.title",
            Ui.Portrait("membership", 120, "lakeLight"), Ui.Text(Words.Of("subscriptions.confirmed.body"))));
    }

    [Tour("SubscriptionConfirmedPopup")]
    static object Month() => new ContextData(SubscriptionOfferType.BaseMonthly, new(
        [new(CurrencyType.Premium, 4), new(CurrencyType.Scout, 1), new(CurrencyType.Premium, 30, RewardItem.RewardCategory.Bonus)]));

    /// <summary>Opens the popup as soon as no other transition is running.</summary>
    public static void Launch(SubscriptionOfferType subOfferType, RewardItemList given) =>
        FlowManager.Instance.ReliableTriggerWithContext("SubscriptionConfirmedPopup", new ContextData(subOfferType, given));
}
