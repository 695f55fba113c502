using Quorvik.Core.Logging;

namespace Hx.Notifications;

/// <summary>The log category of the game's reminders.</summary>
static class LogID
{
    public static readonly int HX_NOTIFICATIONS = EngineLog.CreateCategory("Hx_Notifications", new Colour(0, 0.5f, 1));
}
