namespace Quorvik.Analytics;

/// <summary>How the studio's own service reacts to invalid events.</summary>
public enum ExceptionRaiseType { RaiseNoExceptions, RaiseOneException, RaiseAllExceptions }

/// <summary>The studio's own analytics service. This game sends it nothing.</summary>
public sealed class QuorvikAnalyticsProvider : AnalyticsProvider
{
    /// <summary>An empty address switches the service off.</summary>
    public string InternalAnalyticsServerURL { get; init; } = "";
    public ExceptionRaiseType ExceptionRaiseType { get; init; } = ExceptionRaiseType.RaiseOneException;

    public override void Initialise() { }
    public override void ResumeSession() { }
    public override void PauseSession() { }
    public override void Send(AnalyticEvent analyticEvent) { }
    public override void MonetisationEvent(string type, float price, string currency_code, string formatted_price, int quantity,
        IReadOnlyDictionary<string, object?>? transactionData) { }
    public override void PaymentPendingEvent(string type, float price, string currency_code, string formatted_price, int quantity,
        IReadOnlyDictionary<string, object?>? transactionData) { }
    public override void SetUserID(string id) { }
}
