namespace Quorvik.Platform;

/// <summary>The subscription that a player has, or had last.</summary>
/// <param name="Ends">The time that is paid for.</param>
/// <param name="Renews">It will go on by itself.</param>
/// <param name="News">What has become of it since the last question, by the names that stores have for it.</param>
public sealed record ServiceSubscription(
    string ProductId, string TransactionId, DateTimeOffset Purchased, DateTimeOffset Ends, bool Renews, bool IsActive,
    IReadOnlyList<string> News)
{
    public const string WasPurchased = "purchased", WasRenewed = "renewed", WasReactivated = "reactivated", WasRestarted = "restarted",
        WasCancelled = "canceled", HasExpired = "expired";
}
