using Quorvik.Core.Logging;

namespace Quorvik.Analytics;

/// <summary>The log categories of the analytics library.</summary>
public static class LogID
{
    public static readonly int
        ANALYTICS = EngineLog.CreateCategory("Analytics", Colour.White),
        ANALYTICS_CLOUD = EngineLog.CreateCategory("AnalyticsCloud", Colour.White),
        ATTRIBUTION = EngineLog.CreateCategory("Attribution", new Colour(0, 1, 1));
}
