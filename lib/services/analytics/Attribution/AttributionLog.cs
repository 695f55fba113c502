using Quorvik.Core.Logging;

namespace Quorvik.Analytics.UA.Attribution;

/// <summary>Writes to the log of the attribution classes.</summary>
static class AttributionLog
{
    public static bool CanLog() => Log.CanLog(LogLevel.Info, LogID.ATTRIBUTION);
    public static bool CanLogVerbose() => Log.CanLog(LogLevel.Verbose, LogID.ATTRIBUTION);
    public static void Info(string message) => Log.Info(LogID.ATTRIBUTION, "{0}", message);
}
