namespace Quorvik.Analytics;

/// <summary>How the studio's own service answers events that it doesn't understand.</summary>
public enum ExceptionRaiseType { RaiseNoExceptions, RaiseOneException, RaiseAllExceptions }

/// <summary>The studio's own service. It hears nothing from this game.</summary>
public sealed class QuorvikAnalyticsProvider : AnalyticsProvider
{
    /// <summary>Without an address there is no such service.</summary>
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
