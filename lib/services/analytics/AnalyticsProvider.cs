namespace Quorvik.Analytics;

/// <summary>Base class for the connection to one analytics service.</summary>
public abstract class AnalyticsProvider
{
    public abstract void Initialise();
    public abstract void ResumeSession();
    public abstract void PauseSession();
    public abstract void Send(AnalyticEvent analyticEvent);

    /// <param name="type">The product's id.</param>
    /// <param name="transactionData">What the store has reported about the purchase.</param>
    public abstract void MonetisationEvent(string type, float price, string currency_code, string formatted_price, int quantity,
        IReadOnlyDictionary<string, object?>? transactionData);

    public virtual void PaymentPendingEvent(string type, float price, string currency_code, string formatted_price, int quantity,
        IReadOnlyDictionary<string, object?>? transactionData) { }
    public virtual void SetUserID(string id) { }
    public virtual void Shutdown() { }
}
