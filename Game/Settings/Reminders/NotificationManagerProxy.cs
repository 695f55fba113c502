using Quorvik.Notifications;

/// <summary>The game's reminders, for the library to ask when the player leaves.</summary>
sealed class NotificationManagerProxy : NotificationManager<NotificationManagerProxy>
{
    IReadOnlyList<ANotification> m_activeNotifications = [];

    /// <summary>Without any, those that there were stay.</summary>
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
