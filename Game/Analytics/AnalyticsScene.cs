using Hx.Analytics;
using Hx.CrashReport;
using Quorvik.Analytics;
using Quorvik.Analytics.Cloud;
using Quorvik.Analytics.UA.Attribution;

/// <summary>Everybody who takes notes, with where they take them.</summary>
static class AnalyticsScene
{
    /// <summary>Outlives a restart of the game, as the session does.</summary>
    public static SceneObject Hub() => new("Analytics")
    {
        new HxAnalyticsStorage(),
        new Analytics
        {
            Providers =
            [
                new CloudAnalyticsProvider(),
                new QuorvikAnalyticsProvider(),
                new AttributionAnalyticsProvider { AppEventHandler = new HxUAAppEventHandler() },
            ],
        },
        new AttributionManager(),
    };

    public static SceneObject Managers() => new("Analytics managers")
    {
        new CrashReportManager(), new HxAnalyticsEventParameterFilterManager(),
    };
}
