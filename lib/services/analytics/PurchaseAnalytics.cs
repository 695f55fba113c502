using Quorvik.Core.Logging;

namespace Quorvik.Analytics;

/// <summary>How a subscription was started.</summary>
public enum SubscriptionType { None, FirstTime, Renewal, Reactivation, VelqorRenewal }

/// <summary>Reports purchases to all providers and keeps the totals of what the player has paid.</summary>
public sealed class PurchaseAnalytics : ICommonSegmentationProvider
{
    const string Count = "ov:PurchaseCount", Amount = "ov:PurchaseAmount", Currency = "ov:PurchaseCurrency";

    static IAnalyticsStorage? Storage => Analytics.Instance.Storage;

    /// <summary>
    /// Counts a purchase. Returns the event unsent, so that the store can add more data; null if there is no product id.
    /// </summary>
    public static AnalyticEvent? ProductPurchasedEvent(string? productId, string? category, float price, string localisedPrice,
        string currencyCode, string? receipt, bool verified, IReadOnlyDictionary<string, object?>? transactionData)
    {
        if (string.IsNullOrEmpty(productId)) return null;
        SendToProviders(provider => provider.MonetisationEvent(productId, price, currencyCode, localisedPrice, 1, transactionData),
            "Analytics | Could not send MonetisationEvent with provider. Error: ");
        if (Storage is { } storage)
        {
            storage.IncrementFloat(Amount, price);
            storage.SetString(Currency, currencyCode);
            storage.IncrementInt(Count, 1);
            storage.Flush();
        }
        return Analytics.Event("Real Purchase Success", true)
            .Add("IAP_Name", productId)
            .AddFloat("Price", price)
            .Add("CurrencyCode", currencyCode)
            .Add("Receipt", receipt)
            .Add("VerifiedStatus", verified ? "True" : "Unknown");
    }

    /// <summary>
    /// For purchases that aren't paid yet; they don't change the totals. Returns the event unsent; null if there is no product id.
    /// </summary>
    public static AnalyticEvent? PaymentPendingEvent(string? productId, string? category, float price, string localisedPrice,
        string currencyCode, IReadOnlyDictionary<string, object?>? transactionData)
    {
        if (string.IsNullOrEmpty(productId)) return null;
        SendToProviders(provider => provider.PaymentPendingEvent(productId, price, currencyCode, localisedPrice, 1, transactionData),
            "Analytics | Could not send PaymentPendingEvent with provider. Error: ");
        Storage?.SetString(Currency, currencyCode);
        Storage?.Flush();
        return Analytics.Event("Payment Pending", true)
            .Add("IAP_Name", productId).AddFloat("Price", price).Add("CurrencyCode", currencyCode);
    }

    public void AttachCommonSegmentationParams(AnalyticEvent analyticEvent)
    {
        analyticEvent.AddInt(Count, Storage?.GetInt(Count) ?? 0).AddFloat(Amount, Storage?.GetFloat(Amount) ?? 0);
        if (Storage?.GetString(Currency) is { Length: > 0 } currency) analyticEvent.Add(Currency, currency);
    }

    static void SendToProviders(Action<AnalyticsProvider> send, string complaint)
    {
        foreach (var provider in Analytics.Instance.Providers)
            try { send(provider); }
            catch (Exception error) { Log.Error(LogID.ANALYTICS, complaint + "{0}", error.Message); }
    }
}
