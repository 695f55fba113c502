using Quorvik.Core.Logging;

namespace Quorvik.Analytics.UA.Attribution;

/// <summary>What the attribution wrapper notes in the journal.</summary>
static class AttributionLog
{
    public static bool CanLog() => Log.CanLog(LogLevel.Info, LogID.ATTRIBUTION);
    public static bool CanLogVerbose() => Log.CanLog(LogLevel.Verbose, LogID.ATTRIBUTION);
    public static void Info(string message) => Log.Info(LogID.ATTRIBUTION, "{0}", message);
}
