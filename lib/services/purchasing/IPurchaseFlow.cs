using Quorvik.Analytics;

namespace Quorvik.Store.Purchasing;

/// <summary>Shows the steps of a purchase to the player and reports them to analytics.</summary>
public interface IPurchaseFlow
{
    void EnableLoadingState();
    void DisableLoadingState();
    /// <summary>Shows a notice before the store asks the player. Returning false cancels the purchase.</summary>
    Task<bool> ShowIAPDisclosure(StoreProduct product);
    /// <summary>
    /// Gives the player the purchased items. Returning false leaves the order open, so that the items can be collected later.
    /// </summary>
    Task<bool> ShowPurchaseSuccess(StoreTransaction transaction);
    Task ShowPurchasePending(StoreTransaction transaction);
    Task ShowPurchaseFailed(string errorMessage, PurchaseFailReason errorCode);
    Task ShowRestorePurchaseSuccess(IReadOnlyList<StoreProduct> restoredProducts);
    /// <param name="errorCode">1 if the store is unavailable, 0 for errors that the store has reported.</param>
    Task ShowRestorePurchaseFailed(string error, int errorCode);
    void SendPurchaseAnalyticsEvent(StoreTransaction transaction, SubscriptionType subscriptionType, float? priceOverride = null);
    void SendPendingAnalyticsEvent(StoreTransaction transaction);
}
