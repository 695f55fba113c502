using Quorvik.Analytics;

namespace Hx.Analytics;

/// <summary>Helpers for events that another class has created.</summary>
static class Utils
{
    /// <summary>Returns the event itself when it already has that name.</summary>
    public static AnalyticEvent? Rename(AnalyticEvent? sourceEvent, string newName)
    {
        if (sourceEvent == null || sourceEvent.Name == newName) return sourceEvent;
        var renamed = new AnalyticEvent(newName, false);
        CopyAttributes(sourceEvent, renamed);
        return renamed;
    }

    public static void CopyAttributes(AnalyticEvent sourceEvent, AnalyticEvent destEvent)
    {
        foreach (var (name, value) in sourceEvent.Attributes) destEvent.Attributes.Add(name, value);
        destEvent.IncludeCommonSegmentation = sourceEvent.IncludeCommonSegmentation;
    }

    public static T? GetProvider<T>(Quorvik.Analytics.Analytics? analytics) where T : AnalyticsProvider =>
        analytics?.Providers.OfType<T>().FirstOrDefault();
}
