using Quorvik.Analytics;

namespace Quorvik.Store.Purchasing;

/// <summary>What a purchase shows to the player, and who is told of it.</summary>
public interface IPurchaseFlow
{
    void EnableLoadingState();
    void DisableLoadingState();
    /// <summary>Asks before the store does; false ends the purchase.</summary>
    Task<bool> ShowIAPDisclosure(StoreProduct product);
    /// <summary>Hands over what was bought. False leaves the order open, so that it can be collected later.</summary>
    Task<bool> ShowPurchaseSuccess(StoreTransaction transaction);
    Task ShowPurchasePending(StoreTransaction transaction);
    Task ShowPurchaseFailed(string errorMessage, PurchaseFailReason errorCode);
    Task ShowRestorePurchaseSuccess(IReadOnlyList<StoreProduct> restoredProducts);
    /// <param name="errorCode">1 when the store isn't there, 0 for what it says itself.</param>
    Task ShowRestorePurchaseFailed(string error, int errorCode);
    void SendPurchaseAnalyticsEvent(StoreTransaction transaction, SubscriptionType subscriptionType, float? priceOverride = null);
    void SendPendingAnalyticsEvent(StoreTransaction transaction);
}
