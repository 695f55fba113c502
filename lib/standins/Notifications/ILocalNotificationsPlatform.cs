namespace Quorvik.StandIns;

/// <summary>Shows reminders while the game is closed.</summary>
public interface ILocalNotificationsPlatform
{
    void SetApplicationIconBadgeNumber(int badgeNumber);
    void CancelNotification(int notificationId);
    void CancelAllNotifications();
    void ScheduleNotification(LocalNotification notification);
}

/// <summary>A reminder.</summary>
/// <param name="DeepLink">The link that it opens; null for none.</param>
public sealed record LocalNotification(int Identifier, string Title, string Message, DateTimeOffset ScheduledTime, Uri? DeepLink = null)
{
    public string Icon { get; init; } = "notification_icon";
    /// <summary>The number shown on the game's icon.</summary>
    public int BadgeNumber { get; init; }
    /// <summary>
    /// Reminders with the same number replace each other. A negative number means that the reminder is always shown separately.
    /// </summary>
    public int AndroidNotificationIdentifier { get; init; } = -1;
    public string AndroidChannel { get; init; } = "default";

    public int Place => AndroidNotificationIdentifier >= 0 ? AndroidNotificationIdentifier : Identifier;
}
