namespace Quorvik.Platform;

/// <summary>Shows reminders while the game is closed.</summary>
public interface ILocalNotificationsPlatform
{
    void SetApplicationIconBadgeNumber(int badgeNumber);
    void CancelNotification(int notificationId);
    void CancelAllNotifications();
    void ScheduleNotification(LocalNotification notification);
}

/// <summary>One reminder.</summary>
/// <param name="DeepLink">Where it leads; null for nowhere.</param>
public sealed record LocalNotification(int Identifier, string Title, string Message, DateTimeOffset ScheduledTime, Uri? DeepLink = null)
{
    public string Icon { get; init; } = "notification_icon";
    /// <summary>What the game's icon shows with it.</summary>
    public int BadgeNumber { get; init; }
    /// <summary>Those that share it take one place: the last one that was shown. Negative for a place of its own.</summary>
    public int AndroidNotificationIdentifier { get; init; } = -1;
    public string AndroidChannel { get; init; } = "default";

    public int Place => AndroidNotificationIdentifier >= 0 ? AndroidNotificationIdentifier : Identifier;
}
