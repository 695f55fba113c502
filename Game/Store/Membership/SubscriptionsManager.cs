using Hx.Analytics;
using Quorvik.Analytics;
using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Core.Time;

/// <summary>
/// Knows whether the player is a member, and everybody who gives members more asks here. What the store says of the membership is kept in
/// the saved game, so that it also holds while the store is out of reach.
/// </summary>
sealed partial class SubscriptionsManager : SceneSingleton<SubscriptionsManager>, ISingletonInitialiser<GameSaveManager>,
    ICommonSegmentationProvider
{
    public const string MEMBERSHIP = "sub";

    readonly Dictionary<string, Subscription> m_subscriptions = [];
    bool m_isSubscribed;

    /// <summary>Given the membership whose state or offers have changed.</summary>
    public event Action<Subscription?>? OnSubscriptionStateChanged;

    public bool IsInitialised { get; private set; }
    /// <summary>The store has said how things stand.</summary>
    public bool IsInitialisedOnline { get; private set; }
    /// <summary>The store is being asked.</summary>
    public bool IsRefreshing { get; private set; }
    public bool IsSubscribed => m_isSubscribed;

    static SubscriptionModel SubscriptionModel => GameState.Instance.SubscriptionsModel;

    public Task<bool> Initialise(GameSaveManager save)
    {
        Log.Info(LogID.BOOT, "Initialise SubscriptionManager Started");
        m_subscriptions.Clear();
        m_subscriptions[MEMBERSHIP] = new(MEMBERSHIP);
        (IsInitialised, IsInitialisedOnline) = (true, false);
        m_isSubscribed = m_subscriptions[MEMBERSHIP].State.IsSubscribed;
        RestartFlowHandler.OnRestartFlowBegin -= OnRestartFlowBegin;
        RestartFlowHandler.OnRestartFlowBegin += OnRestartFlowBegin;
        Analytics.RemoveSegmentationProvider(this);
        Analytics.RegisterSegmentationProvider(this);
        MainHubPendingActionsManager.Instance.RegisterPendingAction(MainHubActionType.SubscriptionUpsell, TryLaunchSubscriptionUpsell,
            removeOnInvoke: true);
        m_mustLoadOffers = m_mustAsk = true;
        ListenToStore(true);
        Log.Info(LogID.BOOT, "Initialise SubscriptionsManager finished");
        return Task.FromResult(true);
    }

    /// <summary>There is only "sub".</summary>
    public Subscription? GetSubscription(string id) => m_subscriptions.GetValueOrDefault(id);

    /// <summary>What members get for each day; null when the design table has no such reward.</summary>
    public RewardDef? GetDailyReward() => BalancingManager.Get<RewardTable>().Get(
        BalancingSettings.Instance.Subscriptions.GetDailyRewardID(ABTestingManager.Instance.GetCurrentABVersions()));

    public bool TryGetFirstTimePurchaseForSubscription(SubscriptionOfferType offerType, out string rewardId)
    {
        rewardId = "";
        return GetSubscription(MEMBERSHIP) is { } membership
            && membership.TryGetFirstTimePurchaseRewardForOffer(membership.GetOffer(offerType), out rewardId);
    }

    public void MarkFirstTimePurchaseClaimedForSubscription(SubscriptionOfferType offerType)
    {
        if (GetSubscription(MEMBERSHIP) is not { } membership || membership.GetOffer(offerType) is not { } offer) return;
        membership.State.MarkFirstPurchaseRewardClaimed(offer);
        membership.Save();
    }

    public void AttachCommonSegmentationParams(AnalyticEvent analyticEvent) =>
        analyticEvent.AddInt(HxParameterIDs.Subscriber, IsSubscribed ? 1 : 0);

    /// <summary>Shows once what members have, on the second day. True when it is shown now.</summary>
    public bool TryLaunchSubscriptionUpsell()
    {
        if (IsSubscribed || !HxStoreManager.Exists || !HxStoreManager.Instance.IsReady || !HxTutorialManager.Instance.IsFTUEComplete())
            return false;
        if (GetSubscription(MEMBERSHIP) is not { } membership) return false;
        // Who is being won back has seen it all.
        if (membership.GetActiveSubscriptionOffer() is WinbackSubscriptionOffer) return false;
        if (SubscriptionModel.HasSeenSubUpsell) return false;
        var today = HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch().Date;
        long last = SubscriptionModel.LastSubUpsellDay;
        if (today <= last.ToDateTime().Date) return false;
        SubscriptionModel.LastSubUpsellDay = today.ToEpochTimestamp();
        // The first day belongs to the dale.
        if (last == 0) return false;
        SubscriptionModel.HasSeenSubUpsell = true;
        GameSaveManager.Instance.Save();
        SubsLoginUpsellPopup.Launch(new(membership, membership.GetOffer(membership.GetActiveSubscriptionOfferType())));
        return true;
    }

    public void OnRestartFlowBegin()
    {
        RestartFlowHandler.OnRestartFlowBegin -= OnRestartFlowBegin;
        IsInitialised = IsInitialisedOnline = IsRefreshing = m_isSubscribed = false;
    }
}
