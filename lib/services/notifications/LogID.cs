using Quorvik.Core.Logging;

namespace Quorvik.Notifications;

/// <summary>The log category of reminders and messages.</summary>
public static class LogID
{
    public static readonly int NOTIFICATIONS = EngineLog.CreateCategory("Notifications");
}
