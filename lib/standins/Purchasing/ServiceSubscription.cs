namespace Quorvik.StandIns;

/// <summary>The player's current or last subscription.</summary>
/// <param name="Ends">The end of the paid period.</param>
/// <param name="Renews">Whether it renews automatically.</param>
/// <param name="News">The changes since the last call, by the names that stores use.</param>
public sealed record ServiceSubscription(
    string ProductId, string TransactionId, DateTimeOffset Purchased, DateTimeOffset Ends, bool Renews, bool IsActive,
    IReadOnlyList<string> News)
{
    public const string WasPurchased = "purchased", WasRenewed = "renewed", WasReactivated = "reactivated", WasRestarted = "restarted",
        WasCancelled = "canceled", HasExpired = "expired";
}
