using Quorvik.Core.Logging;

namespace Quorvik.Notifications;

/// <summary>The log category of notifications.</summary>
public static class LogID
{
    public static readonly int NOTIFICATIONS = EngineLog.CreateCategory("Notifications");
}
