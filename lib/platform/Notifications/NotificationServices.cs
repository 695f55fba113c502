namespace Quorvik.Platform;

/// <summary>Who shows reminders, and who asks whether that is welcome. Tests put others in their place.</summary>
public static class NotificationServices
{
    static PracticeNotifications? s_practice;

    public static PracticeNotifications Practice => s_practice ??= new();
    public static ILocalNotificationsPlatform Local { get => field ?? Practice; set; } = null!;
    public static INotificationPermissions Permissions { get => field ?? Practice; set; } = null!;

    [AtStart]
    static void Reset()
    {
        s_practice = null;
        Local = null!;
        Permissions = null!;
    }
}
