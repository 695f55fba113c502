using Quorvik.Core;
using Quorvik.StandIns;

namespace Quorvik.Notifications;

/// <summary>Schedules and cancels reminders with the operating system.</summary>
public sealed class LocalNotifications : SimpleSingleton<LocalNotifications>
{
    readonly ILocalNotificationsPlatform m_platform = NotificationServices.Local;

    public void SetApplicationIconBadgeNumber(int badgeNumber) => m_platform.SetApplicationIconBadgeNumber(badgeNumber);
    public void CancelNotification(int notificationId) => m_platform.CancelNotification(notificationId);
    public void CancelAllNotifications() => m_platform.CancelAllNotifications();
    public void ScheduleNotification(LocalNotification notification) => m_platform.ScheduleNotification(notification);
}
