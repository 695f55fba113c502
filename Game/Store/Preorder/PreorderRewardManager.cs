using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Localisation;
using Quorvik.Store.Purchasing;

/// <summary>
/// Brings a gift to those who ordered the game before it was there: once, whether the store, a purchase or the backend tells of it.
/// </summary>
sealed class PreorderRewardManager : SimpleSingleton<PreorderRewardManager>, ISingletonInitialiser<HxInboxManager, GameSaveManager>
{
    public const string PREREGISTRATION_ID = "com.quorvik.hx.play.prereg", DEFAULT_REWARD_ID = "pre_order";
    const string TitleKey = "inbox.preorder.title", BodyKey = "inbox.preorder.body";

    static PreorderModel Claims => GameState.Instance.PreorderModel;
    static long Now => GuardedClock.Now.ToUnixTimeSeconds();

    public Task<bool> Initialise(HxInboxManager inboxManager, GameSaveManager gameSaveManager)
    {
        Log.Info(LogID.BOOT, "Initialise PreorderRewardManager start");
        foreach (var (rewardId, record) in Claims.PreorderClaims)
            if (!record.Claimed) InjectInboxMessage(rewardId, record);
        HookAndroidDetection();
        Log.Info(LogID.BOOT, "Initialise PreorderRewardManager finished");
        return Task.FromResult(true);
    }

    public override void Dispose()
    {
        if (HxStoreManager.Exists) HxStoreManager.Instance.OnPurchasesFetchedOnConnect -= Detect;
        base.Dispose();
    }

    /// <summary>True when the gift waits in the inbox afterwards.</summary>
    public bool TryDeliverPreorderReward(PreorderSource source, string rewardId)
    {
        if (string.IsNullOrEmpty(rewardId))
        {
            Log.Error(LogID.PREORDER, "TryDeliverPreorderReward called with empty rewardId | source: {0}", source);
            return false;
        }
        if (Claims.GetClaimRecord(rewardId) is { } known)
        {
            Log.Info(LogID.PREORDER, known.Claimed ? "Preorder reward already claimed, skipping | rewardId: {0}, source: {1}"
                : "Preorder reward already pending, not re-injecting | rewardId: {0}, source: {1}", rewardId, source);
            return !known.Claimed;
        }
        InjectInboxMessage(rewardId, Claims.AddOrGetRecord(rewardId, source, Now));
        GameSaveManager.Instance.Save();
        Log.Info(LogID.PREORDER, "Preorder reward delivered to inbox | rewardId: {0}, source: {1}", rewardId, source);
        return true;
    }

    /// <summary>False when it was claimed before.</summary>
    public bool MarkClaimed(string rewardId) => Claims.MarkClaimed(rewardId, Now);

    /// <summary>For a claim that has brought nothing.</summary>
    public void TakeBackClaim(string rewardId)
    {
        if (Claims.GetClaimRecord(rewardId) is { } record) record.Claimed = false;
    }

    public bool IsPendingOrClaimed(string rewardId) => Claims.GetClaimRecord(rewardId) != null;

    void HookAndroidDetection()
    {
        if (!HxStoreManager.Exists)
            Log.Warning(LogID.PREORDER, "HxStoreManager not available; Android prereg detection skipped");
        else if (HxStoreManager.Instance.PurchasesFetched) Detect();
        else HxStoreManager.Instance.OnPurchasesFetchedOnConnect += Detect;
    }

    void Detect()
    {
        if (HxStoreManager.Exists) HxStoreManager.Instance.OnPurchasesFetchedOnConnect -= Detect;
        var store = StoreManager.Instance;
        foreach (var order in (StoreProduct[])[.. store.ConfirmedOrders, .. store.DeferredOrders, .. store.PendingOrders])
            if (order.StoreSpecificId == PREREGISTRATION_ID)
                TryDeliverPreorderReward(PreorderSource.AndroidPlayPreregistration, RewardIdOf(order));
    }

    static string RewardIdOf(StoreProduct order) =>
        HxStoreProduct.Get(order.Id)?.RewardId is { Length: > 0 } rewardId ? rewardId : DEFAULT_REWARD_ID;

    /// <summary>Without a row the gift waits for the next start.</summary>
    static void InjectInboxMessage(string rewardId, PreorderClaimRecord record)
    {
        if (RewardManager.Instance.GetRewardDef(rewardId) is not { } reward)
        {
            Log.Error(LogID.PREORDER, "Preorder reward def not found, can't inject inbox message | rewardId: {0}", rewardId);
            return;
        }
        HxInboxManager.Instance.RegisterLocalMessage(new PreorderLocalInboxMessage(rewardId, reward, record, TitleKey, BodyKey));
    }
}
