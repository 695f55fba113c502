using Quorvik.Analytics;

using Notes = Quorvik.Analytics.Analytics;

namespace Quorvik.Store.Purchasing;

/// <summary>A purchase flow without any windows: it agrees to everything and only reports to analytics.</summary>
public class PurchaseFlow : IPurchaseFlow
{
    public static PurchaseFlow Instance { get; } = new();

    public virtual void EnableLoadingState() { }
    public virtual void DisableLoadingState() { }
    public virtual Task<bool> ShowIAPDisclosure(StoreProduct product) => Task.FromResult(true);
    public virtual Task<bool> ShowPurchaseSuccess(StoreTransaction transaction) => Task.FromResult(true);
    public virtual Task ShowPurchasePending(StoreTransaction transaction) => Task.CompletedTask;
    public virtual Task ShowPurchaseFailed(string errorMessage, PurchaseFailReason errorCode) => Task.CompletedTask;
    public virtual Task ShowRestorePurchaseSuccess(IReadOnlyList<StoreProduct> restoredProducts) => Task.CompletedTask;
    public virtual Task ShowRestorePurchaseFailed(string error, int errorCode) => Task.CompletedTask;

    public virtual void SendPurchaseAnalyticsEvent(StoreTransaction transaction, SubscriptionType subscriptionType,
        float? priceOverride = null) =>
        Send(CreatePurchaseAnalyticsEvent(false, transaction, true, subscriptionType, priceOverride));

    public virtual void SendPendingAnalyticsEvent(StoreTransaction transaction) =>
        Send(CreatePurchaseAnalyticsEvent(true, transaction, true, SubscriptionType.None));

    /// <summary>Returns the event unsent; null if there is nothing to report.</summary>
    public static AnalyticEvent? CreatePurchaseAnalyticsEvent(bool isPaymentPending, StoreTransaction transaction, bool verifiedStatus,
        SubscriptionType subType, float? priceOverride = null)
    {
        if (transaction.Product is not { } product) return null;
        float price = priceOverride ?? (float)product.Pricing.GetPrice(includeDiscounts: false);
        var (written, currency) = (product.Pricing.GetLocalisedPrice(includeDiscounts: false), product.Pricing.CurrencyCode);
        var data = transaction.ToDictionary();
        if (subType == SubscriptionType.Renewal) data["isRenewal"] = true;
        var made = isPaymentPending
            ? PurchaseAnalytics.PaymentPendingEvent(transaction.StoreSpecificId, product.Group, price, written, currency, data)
            : PurchaseAnalytics.ProductPurchasedEvent(transaction.StoreSpecificId, product.Group, price, written, currency,
                transaction.Receipt, verifiedStatus, data);
        if (made == null) return null;
        if (product.IsSubscription) made.AddString("SubscriptionType", subType.ToString());
        return made.AddString("TransactionId", transaction.TransactionId);
    }

    static void Send(AnalyticEvent? made)
    {
        if (made != null) Notes.Send(made);
    }
}
