namespace Quorvik.Analytics;

/// <summary>Takes the events to one of the places where they are read.</summary>
public abstract class AnalyticsProvider
{
    public abstract void Initialise();
    public abstract void ResumeSession();
    public abstract void PauseSession();
    public abstract void Send(AnalyticEvent analyticEvent);

    /// <param name="type">The id of the product.</param>
    /// <param name="transactionData">What the store knows of the purchase.</param>
    public abstract void MonetisationEvent(string type, float price, string currency_code, string formatted_price, int quantity,
        IReadOnlyDictionary<string, object?>? transactionData);

    public virtual void PaymentPendingEvent(string type, float price, string currency_code, string formatted_price, int quantity,
        IReadOnlyDictionary<string, object?>? transactionData) { }
    public virtual void SetUserID(string id) { }
    public virtual void Shutdown() { }
}
