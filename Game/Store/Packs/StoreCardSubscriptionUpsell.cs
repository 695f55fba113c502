using Quorvik.UI;

/// <summary>Advertises the membership above the packs.</summary>
sealed class StoreCardSubscriptionUpsell : ScrollGridObject
{
    const float Height = 88, PictureSize = 68;
    const string LumpSumAvailableStringKeyO18 = "store.upsell.lump_sum", LumpSumAvailableStringKeyU18 = "store.upsell.lump_sum.child",
        DailyRewardsStringKeyO18 = "store.upsell.daily", DailyRewardsStringKeyU18 = "store.upsell.daily.child";

    readonly Box m_subscriptionPCRewardsText = Ui.Label(Words.Of(DailyRewardsStringKeyO18, ""), place: Align.Left);
    int m_dailyPCAwarded, m_lumpSumPCAwarded;

    public static Box Build()
    {
        var card = new StoreCardSubscriptionUpsell { ColumnSpan = 0, HorizontalAnchor = Anchor.ExpandSize };
        card.m_subscriptionPCRewardsText.Add(new LayoutElement { Flexible = new(1, -1) });
        return new("Membership", Pin.At(Align.Centre, StoreShelf.CardWidth, Height))
        {
            card,
            Skin.Surface("card"),
            new Row { Padding = new(Gap.Roomy, Gap.Tight), Spacing = Gap.Roomy, Alignment = Align.Left },
            Ui.Portrait("membership", PictureSize, "lakeLight"),
            card.m_subscriptionPCRewardsText,
            Ui.Button(Words.Of("store.subscription.see"), OnClick, "See the membership"),
        };
    }

    static void OnClick() => StoreScreen.Launch(StoreScreenTab.Subs);

    protected override void OnCreate()
    {
        SubscriptionsManager.Instance.OnSubscriptionStateChanged += Refresh;
        Refresh(SubscriptionsManager.Instance.GetSubscription("sub"));
    }

    protected override void OnDestroy()
    {
        if (SubscriptionsManager.Exists) SubscriptionsManager.Instance.OnSubscriptionStateChanged -= Refresh;
    }

    void Refresh(Subscription? subscription)
    {
        m_dailyPCAwarded = AmberIn(SubscriptionsManager.Instance.GetDailyReward());
        m_lumpSumPCAwarded = 0;
        foreach (var offer in subscription?.GetAvailableOffers() ?? [])
            if (subscription!.TryGetFirstTimePurchaseRewardForOffer(offer, out string rewardId))
                m_lumpSumPCAwarded = Math.Max(m_lumpSumPCAwarded, AmberIn(BalancingManager.Get<RewardTable>().Get(rewardId)));
        bool isChild = HxConsentManager.Instance.IsAgeRestrictedUser;
        string daily = Utils.GetNumberString(m_dailyPCAwarded);
        var text = m_subscriptionPCRewardsText.Get<LocaliseSmartText>()!;
        if (m_lumpSumPCAwarded < 1) text.SetText(isChild ? DailyRewardsStringKeyU18 : DailyRewardsStringKeyO18, daily);
        else
            text.SetText(isChild ? LumpSumAvailableStringKeyU18 : LumpSumAvailableStringKeyO18,
                Utils.GetNumberString(m_lumpSumPCAwarded), daily);
    }

    static int AmberIn(RewardDef? reward) =>
        reward?.Currencies.FirstOrDefault(money => money.Currency == CurrencyType.Premium).Amount ?? 0;
}
