using Quorvik.Core.KVS;

namespace Hx.Store.Preorder;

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
