using Quorvik.Notifications;

namespace Hx.Notifications;

/// <summary>The reminders of this game; the library asks for them when the player leaves.</summary>
sealed class NotificationManagerProxy : NotificationManager<NotificationManagerProxy>
{
    IReadOnlyList<ANotification> m_activeNotifications = [];

    /// <summary>If there are no active reminders, the scheduled ones stay as they are.</summary>
    public override void PopulateNotifications()
    {
        if (m_activeNotifications.Count == 0) return;
        AllNotifications.Clear();
        AllNotifications.AddRange(m_activeNotifications);
    }

    public void PopulateNotifications(IReadOnlyList<ANotification> notifications)
    {
        m_activeNotifications = notifications;
        PopulateNotifications();
    }
}
