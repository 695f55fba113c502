using Hx.Analytics;
using Quorvik.Analytics;
using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Core.Time;

/// <summary>
/// Knows whether the player is a member. The state from the store is also kept in the saved game, so that it is available while the store
/// can't be reached.
/// </summary>
sealed partial class SubscriptionsManager : SceneSingleton<SubscriptionsManager>, ISingletonInitialiser<GameSaveManager>,
    ICommonSegmentationProvider
{
    public const string MEMBERSHIP = "sub";

    readonly Dictionary<string, Subscription> m_subscriptions = [];
    bool m_isSubscribed;

    /// <summary>Raised when the state or the offers have changed. Argument: the membership.</summary>
    public event Action<Subscription?>? OnSubscriptionStateChanged;

    public bool IsInitialised { get; private set; }
    /// <summary>True if the store has answered.</summary>
    public bool IsInitialisedOnline { get; private set; }
    /// <summary>True while a request to the store is running.</summary>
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

    /// <summary>The only ID is "sub".</summary>
    public Subscription? GetSubscription(string id) => m_subscriptions.GetValueOrDefault(id);

    /// <summary>Returns the daily reward for members; null if it isn't in the table.</summary>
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

    /// <summary>Advertises the membership at most once a day. Returns true if the popup opens.</summary>
    public bool TryLaunchSubscriptionUpsell()
    {
        if (IsSubscribed || !HxStoreManager.Exists || !HxStoreManager.Instance.IsReady || !HxTutorialManager.Instance.IsFTUEComplete())
            return false;
        if (GetSubscription(MEMBERSHIP) is not { } membership) return false;
        // Former members with an offer know the benefits already.
        if (membership.GetActiveSubscriptionOffer() is WinbackSubscriptionOffer) return false;
        var today = HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch().Date;
        if (today <= SubscriptionModel.LastSubUpsellDay.ToDateTime().Date) return false;
        SubscriptionModel.LastSubUpsellDay = today.ToEpochTimestamp();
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
