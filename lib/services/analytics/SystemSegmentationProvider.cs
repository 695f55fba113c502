using System.Globalization;
using Quorvik.Core;

namespace Quorvik.Analytics;

/// <summary>Tells whose event it is.</summary>
public sealed class SystemSegmentationProvider : ICommonSegmentationProvider
{
    /// <summary>The account that is logged in, set by whoever keeps it; null for none.</summary>
    public static Func<long?>? CurrentUser { get; set; }

    public void AttachCommonSegmentationParams(AnalyticEvent analyticEvent)
    {
        AddVelqorID(analyticEvent);
        AddAdvertisingID(analyticEvent);
    }

    public void AddVelqorID(AnalyticEvent analyticEvent)
    {
        if (CurrentUser?.Invoke() is { } id) analyticEvent.AddString("VelqorID", id.ToString(CultureInfo.InvariantCulture));
    }

    public void AddAdvertisingID(AnalyticEvent analyticEvent) =>
        analyticEvent.AddString("AdvertizingID", Parameters.IsAdvertisingTrackingEnabled ? Parameters.AdvertisingID : "null");

    [AtStart]
    static void Reset() => CurrentUser = null;
}
