using Hx.Analytics;
using Hx.CrashReport;
using Quorvik.Analytics;
using Quorvik.Analytics.Cloud;
using Quorvik.Analytics.UA.Attribution;

/// <summary>Lists all analytics providers and where they store their events.</summary>
static class AnalyticsScene
{
    /// <summary>Survives a restart of the game, like the session.</summary>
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
