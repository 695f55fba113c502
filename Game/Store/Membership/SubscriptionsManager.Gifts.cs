using Quorvik.Core.Logging;
using Quorvik.Core.Time;
using Quorvik.Store.Purchasing;

// What members get for each day. Days are counted from the moment of the purchase, and the last claim moves on by what was given: no hour
// is lost and none counts twice, whatever the clock does.
sealed partial class SubscriptionsManager
{
    const long SecondsPerDay = 86400;

    bool m_isClaiming;
    /// <summary>Null until there is one.</summary>
    SubscriberRewardRecord? m_rewardRecord;

    /// <summary>From when on there is the next gift for members.</summary>
    public DateTime NextRewardRolloverDate { get; private set; }

    static long Now => HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();

    /// <summary>Gives what has come together. False when that is nothing.</summary>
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

    /// <summary>Learns from when and until when there are gifts.</summary>
    public async Task RequestClaimSubscriptionDaysAccrued()
    {
        Log.Info(LogID.SUBSCRIPTIONS, "Requesting Days Accrued Online State");
        await Loop.Until(() => IsInitialisedOnline, DestroyToken);
        Log.Info(LogID.SUBSCRIPTIONS, "Requesting Days Accrued Online");
        // What is still to be collected begins with that.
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

    /// <summary>Once a day, at the hour of the purchase.</summary>
    public void CalculateNextRollOverDate()
    {
        var last = SubscriptionModel.AccruedRewardsLastClaimTime.ToDateTime();
        var next = last.Date + SubscriptionModel.SubscriptionPurchaseTime.ToDateTime().TimeOfDay;
        NextRewardRolloverDate = next > last ? next : next.AddDays(1);
    }

    /// <summary>
    /// Welcomes a member with the gift of the first day, what comes once with her plan, and days of an earlier membership that she never
    /// collected. All of it lies in the same save as the number of the transaction.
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

    /// <summary>Whole days since the last claim, as long as she was a member.</summary>
    int DaysOwed => m_rewardRecord is not { IsKnown: true } record ? 0
        : (int)Math.Max(0, (Math.Min(Now, record.DateExpired) - SubscriptionModel.AccruedRewardsLastClaimTime) / SecondsPerDay);

    void GiveDays(int days, RewardItemList given)
    {
        // She is here today, and a member for all of them.
        HxQemTracking.Instance.IncrementDaysActiveSubscribed();
        HxQemTracking.Instance.IncrementDaysSubscribed(days);
        if (GetDailyReward() is not { } reward) return;
        for (int i = 0; i < days; i++) given.AddRewards(RewardManager.Instance.GiveReward(reward, suppressFrameUpdates: true), true);
    }

    /// <summary>Brings the player what waits for her as soon as she is home.</summary>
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

    /// <summary>Paid when the game ended, and never handed over.</summary>
    HxStoreProduct? UncollectedOrder => m_current is { } current && !GameState.Instance.PurchaseModel.IsRedeemed(current.TransactionId)
        && HxStoreProduct.Get(current.ProductId) is { IsPendingCollect: true } product ? product : null;

    /// <summary>
    /// False for a membership that is still to be collected. One that this saved game doesn't know was bought with another: it goes on
    /// here, and what was given there isn't given again.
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

/// <summary>Between when and when a member has gifts, in seconds since 1970.</summary>
/// <param name="DateLastClaimed">0 for never.</param>
sealed record SubscriberRewardRecord(bool IsKnown, long DateLastClaimed, long DatePurchased, long DateExpired);
