using Hx.Notifications;
using Quorvik.Core.Logging;
using Quorvik.Core.Time;
using Quorvik.Notifications;

// Daily rewards for members. Days are counted from the time of the purchase. The time of the last claim advances only by the days that
// were given, so no hour is lost or counted twice, whatever the clock does.
sealed partial class SubscriptionsManager
{
    const long SecondsPerDay = 86400;

    bool m_isClaiming;
    /// <summary>Null until it has been loaded.</summary>
    SubscriberRewardRecord? m_rewardRecord;

    /// <summary>When the next daily reward is ready.</summary>
    public DateTime NextRewardRolloverDate { get; private set; }

    static long Now => HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();

    /// <summary>Gives all daily rewards that have accumulated. Returns false if there are none.</summary>
    public async Task<bool> TryClaimDailyRewards()
    {
        if (m_rewardRecord == null) return false;
        await Loop.Until(() => !m_isClaiming, DestroyToken);
        m_isClaiming = true;
        try
        {
            if (!m_rewardRecord.IsKnown) await RequestClaimSubscriptionDaysAccrued();
            int days = DaysOwed;
            if (days < 1) return false;
            ClaimDailyRewards(days);
            return true;
        }
        finally { m_isClaiming = false; }
    }

    public bool TryClaimDailyRewardsPendingAction()
    {
        TryClaimDailyRewards().Forget();
        return true;
    }

    public void ClaimDailyRewards(int daysToClaim)
    {
        var given = new RewardItemList();
        GiveDays(daysToClaim, given);
        SubscriptionModel.AccruedRewardsLastClaimTime += daysToClaim * SecondsPerDay;
        CalculateNextRollOverDate();
        GameSaveManager.Instance.Save();
        RequestClaimSubscriptionDaysAccrued().Forget();
        SubscriptionRewardsPopup.Launch(given);
    }

    /// <summary>Determines the period for which there are daily rewards.</summary>
    public async Task RequestClaimSubscriptionDaysAccrued()
    {
        Log.Info(LogID.SUBSCRIPTIONS, "Requesting Days Accrued Online State");
        await Loop.Until(() => IsInitialisedOnline, DestroyToken);
        Log.Info(LogID.SUBSCRIPTIONS, "Requesting Days Accrued Online");
        // The rewards for a purchase that hasn't been collected yet begin when it is collected.
        if (m_current is { } current && TakeOver(current.TransactionId))
        {
            long lastClaimed = SubscriptionModel.AccruedRewardsLastClaimTime, purchased = current.Purchased.ToUnixTimeSeconds();
            if (lastClaimed < purchased) lastClaimed = 0;
            OnDaysAccruedUpdated(new(IsKnown: true, lastClaimed, purchased, current.Ends.ToUnixTimeSeconds()));
        }
        Log.Info(LogID.SUBSCRIPTIONS, "Requesting Days Accrued Completed");
    }

    public void OnDaysAccruedUpdated(SubscriberRewardRecord record)
    {
        m_rewardRecord = record;
        if (record.IsKnown)
        {
            SubscriptionModel.SubscriptionPurchaseTime = record.DatePurchased;
            SubscriptionModel.AccruedRewardsLastClaimTime = record.DateLastClaimed == 0 ? record.DatePurchased : record.DateLastClaimed;
        }
        else SubscriptionModel.AccruedRewardsLastClaimTime = Now;
        CalculateNextRollOverDate();
    }

    /// <summary>Daily rewards are ready once a day, at the time of day of the purchase.</summary>
    public void CalculateNextRollOverDate()
    {
        var last = SubscriptionModel.AccruedRewardsLastClaimTime.ToDateTime();
        var next = last.Date + SubscriptionModel.SubscriptionPurchaseTime.ToDateTime().TimeOfDay;
        NextRewardRolloverDate = next > last ? next : next.AddDays(1);
    }

    /// <summary>
    /// Gives the rewards for a new membership: that of the first day, the one-time reward of the plan, and unclaimed days of an earlier
    /// membership. They are saved together with the transaction ID.
    /// </summary>
    public async Task<RewardItemList> Redeem(HxStoreProduct product, string transactionId)
    {
        int days = DaysOwed + 1;
        await RefreshState();
        var given = new RewardItemList();
        GiveDays(days, given);
        var plan = product.SubInfo!.SubscriptionOfferType;
        if (TryGetFirstTimePurchaseForSubscription(plan, out string rewardID))
        {
            MarkFirstTimePurchaseClaimedForSubscription(plan);
            var bonus = RewardManager.Instance.GiveReward(rewardID, suppressFrameUpdates: true,
                rewardCategory: RewardItem.RewardCategory.Bonus);
            if (bonus != null) given.AddRewards(bonus, true);
        }
        SubscriptionModel.AccruedRewardsLastClaimTime = m_current?.Purchased.ToUnixTimeSeconds() ?? Now;
        GameState.Instance.PurchaseModel.SetRedeemed(transactionId);
        GameSaveManager.Instance.Save();
        await RequestClaimSubscriptionDaysAccrued();
        return given;
    }

    /// <summary>The number of whole days since the last claim in which the player was a member.</summary>
    int DaysOwed => m_rewardRecord is not { IsKnown: true } record ? 0
        : (int)Math.Max(0, (Math.Min(Now, record.DateExpired) - SubscriptionModel.AccruedRewardsLastClaimTime) / SecondsPerDay);

    void GiveDays(int days, RewardItemList given)
    {
        LocalNotifications.Instance.CancelNotification(HxNotificationsManager.DailyReward);
        // The player was a member on all of these days.
        HxQemTracking.Instance.IncrementDaysActiveSubscribed();
        HxQemTracking.Instance.IncrementDaysSubscribed(days);
        if (GetDailyReward() is not { } reward) return;
        for (int i = 0; i < days; i++) given.AddRewards(RewardManager.Instance.GiveReward(reward, suppressFrameUpdates: true), true);
    }

    /// <summary>Registers the popups for waiting rewards; they open when the player is in the main hub.</summary>
    void OfferGifts()
    {
        if (DaysOwed > 0 || UncollectedOrder != null)
            MainHubPendingActionsManager.Instance.RegisterPendingAction(MainHubActionType.SubscriptionRewards, BringGifts,
                removeOnInvoke: true);
    }

    bool BringGifts()
    {
        if (UncollectedOrder is not { } product) return TryClaimDailyRewardsPendingAction();
        HxStoreManager.Instance.PurchaseProduct(product).Forget();
        return true;
    }

    /// <summary>The membership that was paid for but not given to the player because the game ended; null if there is none.</summary>
    HxStoreProduct? UncollectedOrder => m_current is { } current && !GameState.Instance.PurchaseModel.IsRedeemed(current.TransactionId)
        && HxStoreProduct.Get(current.ProductId) is { IsPendingCollect: true } product ? product : null;

    /// <summary>
    /// Returns false if the membership hasn't been collected yet. If it was bought with another saved game, it also counts for this one,
    /// but its one-time rewards aren't given again.
    /// </summary>
    bool TakeOver(string transactionID)
    {
        var purchases = GameState.Instance.PurchaseModel;
        if (purchases.IsRedeemed(transactionID)) return true;
        if (HxStoreProduct.Get(m_current!.ProductId) is not { Product.IsPurchaseComplete: true }) return false;
        purchases.SetRedeemed(transactionID);
        long purchased = m_current.Purchased.ToUnixTimeSeconds();
        SubscriptionModel.AccruedRewardsLastClaimTime = Now - Math.Max(0, Now - purchased) % SecondsPerDay;
        return true;
    }
}

/// <summary>The period for which a member gets daily rewards, in seconds since 1970.</summary>
/// <param name="DateLastClaimed">0 if never.</param>
sealed record SubscriberRewardRecord(bool IsKnown, long DateLastClaimed, long DatePurchased, long DateExpired);
