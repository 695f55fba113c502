using System.Globalization;
using Quorvik.Core.Logging;

namespace Quorvik.Analytics.UA.Attribution;

/// <summary>Sends to the attribution service the events that the game's UAAppEventHandler selects.</summary>
public sealed class AttributionAnalyticsProvider : AnalyticsProvider
{
    public const string
        DEEPLINK_CLICK = "deeplink_click",
        DEEPLINK_LINK_LOCATION = "deeplink_link_location",
        DEEPLINK_LINK_REF = "deeplink_link_ref";

    List<UAAnalyticEvent> m_eventsCache = [];

    public UAAppEventHandler? AppEventHandler { get; init; }
    public MonetisationReportingMethod MonetisationReportType { get; init; } = MonetisationReportingMethod.Velqor_S2S;

    public override void Initialise() { }
    public override void ResumeSession() { }
    public override void PauseSession() { }

    public override void Send(AnalyticEvent analyticEvent)
    {
        if (AppEventHandler == null) return;
        if (analyticEvent.Name == "AdRevenue")
        {
            SendAdRevenueEvent(analyticEvent);
            return;
        }
        if (!AppEventHandler.ProcessAppEvent(analyticEvent, ref m_eventsCache)) return;
        var values = new Dictionary<string, object?>();
        if (m_eventsCache.Exists(one => one.ShouldCopyAttributes))
            foreach (var (name, value) in analyticEvent.Attributes) values[name] = Plain(value);
        foreach (var one in m_eventsCache) AttributionManager.SendEvent(one.Name, values);
    }

    public void SendAdRevenueEvent(AnalyticEvent adRevenueEvent)
    {
        double revenue = 0;
        try
        {
            if (adRevenueEvent.Attributes.TryGetValue("Revenue", out object? value))
                revenue = Convert.ToDouble(value, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or OverflowException)
        {
            Log.Error(LogID.ATTRIBUTION, "SendAdRevenueEvent - failed to convert attributions. {0}", error.Message);
        }
        AttributionManager.SendAdRevenueEvent(Text("AdPlatform"), Text("AdSource"), Text("AdUnitName"), Text("AdFormat"),
            Text("CurrencyCode"), revenue);

        string Text(string name) => adRevenueEvent.Attributes.TryGetValue(name, out object? value)
            ? Convert.ToString(value, CultureInfo.InvariantCulture) ?? "" : AttributionData.NONE;
    }

    public override void MonetisationEvent(string type, float price, string currency_code, string formatted_price, int quantity,
        IReadOnlyDictionary<string, object?>? transactionData)
    {
        if (MonetisationReportType == MonetisationReportingMethod.Velqor_S2S)
        {
            AttributionLog.Info("MonetisationEvent - skipped because using Velqor_S2S.");
            return;
        }
        if (transactionData == null)
        {
            AttributionLog.Info("MonetisationEvent - skipped because missing transactionData.");
            return;
        }
        if (Text("Source") == "Xsolla")
        {
            AttributionLog.Info("MonetisationEvent - skipped source is xsolla.");
            return;
        }
        if (transactionData.ContainsKey("isRenewal")) AttributionManager.SendEvent("sub_renewal", null);
        string transaction = Text("TransactionId"), product = Text("ProductIdentifier");
        if (transaction.Length == 0 || product.Length == 0) return;
        string receipt = transactionData.GetValueOrDefault("PurchaseData") as string ?? Text("Receipt");
        AttributionManager.SendRevenueEventAndroidWithReceipt(transaction, product, Text("LocalisedTitle"), price, currency_code, receipt,
            Text("Signature"));

        string Text(string key) => transactionData.GetValueOrDefault(key) as string ?? "";
    }

    public override void SetUserID(string id) => AttributionManager.SetUserID(id);

    static object? Plain(object value) => value switch
    {
        short or ushort or int or uint or long => Convert.ToInt64(value, CultureInfo.InvariantCulture),
        ulong and <= long.MaxValue => Convert.ToInt64(value, CultureInfo.InvariantCulture),
        float or double => Convert.ToDouble(value, CultureInfo.InvariantCulture),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture),
    };
}
