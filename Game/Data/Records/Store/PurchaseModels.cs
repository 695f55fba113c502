using Quorvik.Core.KVS;

/// <summary>The player's membership. Times are in seconds since 1970; -1 means never.</summary>
sealed class SubscriptionModel : ARecord
{
    [Saved] public long SubscriptionPurchaseTime { get; set => Set(ref field, value); } = -1;
    [Saved] public long AccruedRewardsLastClaimTime { get; set => Set(ref field, value); } = -1;
    [Saved] public long LastSubCheckedDay { get; set => Set(ref field, value); } = -1;
    [Saved] public long LastSubUpsellDay { get; set => Set(ref field, value); }
}

/// <summary>Records purchases for real money, so that nothing is given twice.</summary>
sealed class PurchaseModel : ARecord
{
    /// <summary>The products whose first-purchase bonus was given.</summary>
    [Saved] public RecordMap<string, bool> FirstPurchaseRewardStatus { get; } = [];
    /// <summary>The transactions whose products were already added to this saved game.</summary>
    [Saved] public RecordSet<string> RedeemedTransactions { get; } = [];

    /// <summary>Credits that were claimed from the offerwall but not yet given to the player; 0 for none.</summary>
    [Saved] public int OfferwallClaimCredits { get; private set => Set(ref field, value); }
    [Saved] public string OfferwallClaimID { get; private set => Set(ref field, value); } = "";

    public void OpenOfferwallClaim(string id, int credits) => (OfferwallClaimID, OfferwallClaimCredits) = (id, credits);
    public void CloseOfferwallClaim() => OpenOfferwallClaim("", 0);

    public bool IsRedeemed(string transactionID) => RedeemedTransactions.Contains(transactionID);
    public void SetRedeemed(string transactionID) => RedeemedTransactions.Add(transactionID);

    public bool HasFirstPurchaseBeenClaimed(string productID) => FirstPurchaseRewardStatus.GetValueOrDefault(productID);
    public void SetFirstPurchaseClaimed(string productID) => FirstPurchaseRewardStatus[productID] = true;
}
