namespace Quorvik.Platform;

/// <summary>Gives access to the services for reminders, permissions and push messages. Tests may replace them.</summary>
public static class NotificationServices
{
    static PracticeNotifications? s_practice;
    static PracticePushService? s_practicePush;

    public static PracticeNotifications Practice => s_practice ??= new();
    public static PracticePushService PracticePush => s_practicePush ??= new();

    public static ILocalNotificationsPlatform Local { get => field ?? Practice; set; } = null!;
    public static INotificationPermissions Permissions { get => field ?? Practice; set; } = null!;
    public static IPushService Push { get => field ?? PracticePush; set; } = null!;

    [AtStart]
    static void Reset()
    {
        s_practice = null;
        s_practicePush = null;
        Local = null!;
        Permissions = null!;
        Push = null!;
    }
}
