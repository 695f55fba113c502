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

enum PreorderSource { Unknown, AndroidPlayPreregistration, iOSAppTransaction, BackendInboxMessage, DebugSimulated }

/// <summary>Preorder rewards and whether they were claimed. Times are in seconds since 1970.</summary>
sealed class PreorderModel : ARecord
{
    [Saved] public RecordMap<string, PreorderClaimRecord> PreorderClaims { get; } = [];

    public PreorderClaimRecord? GetClaimRecord(string rewardId) => PreorderClaims.GetValueOrDefault(rewardId);

    /// <summary>An existing record keeps its source and time.</summary>
    public PreorderClaimRecord AddOrGetRecord(string rewardId, PreorderSource source, long now)
    {
        if (!PreorderClaims.TryGetValue(rewardId, out var claim))
            PreorderClaims[rewardId] = claim = new() { Source = source, DetectedAtUnixSeconds = now };
        return claim;
    }

    /// <summary>Returns false when it was claimed before.</summary>
    public bool MarkClaimed(string rewardId, long now)
    {
        var claim = AddOrGetRecord(rewardId, PreorderSource.Unknown, now);
        if (claim.Claimed) return false;
        (claim.Claimed, claim.ClaimedAtUnixSeconds) = (true, now);
        return true;
    }
}

sealed class PreorderClaimRecord : ARecord
{
    [Saved] public PreorderSource Source { get; init; }
    [Saved] public long DetectedAtUnixSeconds { get; init; }
    [Saved] public bool Claimed { get; set => Set(ref field, value); }
    [Saved] public long ClaimedAtUnixSeconds { get; set => Set(ref field, value); }
}
