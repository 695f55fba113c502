using Quorvik.Localisation;

namespace Quorvik.Platform;

/// <summary>
/// Stands in for a phone's notifications. What is scheduled lies in notifications.json beside the saved game, with the player's answer to
/// whether she wants to be reminded. What has fallen due while she was away is shown in a tray when she is back.
/// </summary>
public sealed class PracticeNotifications : ILocalNotificationsPlatform, INotificationPermissions
{
    const int Allow = 1;

    readonly string m_path = Path.Combine(App.DataFolder, "notifications.json");
    readonly List<LocalNotification> m_scheduled;
    PermissionState m_answer;

    public PracticeNotifications()
    {
        var stored = PracticeFile.Read<Stored>(m_path);
        // Others may have written into the file.
        m_scheduled =
        [
            .. (stored?.Scheduled ?? []).OfType<LocalNotification>().Where(static one => one is { Title: not null, Message: not null }),
        ];
        m_answer = stored?.Answer ?? PermissionState.Invalid;
        UpdatePermissionStatus();
    }

    public bool HasPermission { get; private set; }
    public IReadOnlyList<LocalNotification> Scheduled => m_scheduled;

    public void UpdatePermissionStatus() => HasPermission = m_answer == PermissionState.Granted;

    public void RequestNotificationPermissions(Action<PermissionState> response)
    {
        // Like a phone, it doesn't ask a third time.
        if (m_answer is PermissionState.Granted or PermissionState.DeniedAndDontAskAgain) response(m_answer);
        else Ask(response).Forget();
    }

    public void SetPermission(bool isAllowed) => Give(isAllowed ? PermissionState.Granted : PermissionState.Denied);

    /// <summary>As if the player had answered.</summary>
    public void Give(PermissionState answer)
    {
        m_answer = answer;
        UpdatePermissionStatus();
        Keep();
    }

    // The icon of a window has no room for a number.
    public void SetApplicationIconBadgeNumber(int badgeNumber) { }

    public void CancelNotification(int notificationId)
    {
        int before = m_scheduled.Count;
        ShowDue();
        m_scheduled.RemoveAll(one => one.Identifier == notificationId);
        if (m_scheduled.Count < before) Keep();
    }

    public void CancelAllNotifications()
    {
        if (m_scheduled.Count == 0) return;
        ShowDue();
        m_scheduled.Clear();
        Keep();
    }

    public void ScheduleNotification(LocalNotification notification)
    {
        m_scheduled.RemoveAll(one => one.Identifier == notification.Identifier);
        m_scheduled.Add(notification);
        ShowDue();
        Keep();
    }

    /// <summary>A phone would have done it in time.</summary>
    void ShowDue()
    {
        var now = Clock.Machine.GetUtcNow();
        var due = m_scheduled.FindAll(one => one.ScheduledTime <= now);
        if (due.Count == 0) return;
        m_scheduled.RemoveAll(due.Contains);
        due.Sort(static (one, other) => one.ScheduledTime.CompareTo(other.ScheduledTime));
        if (HasPermission) NotificationTray.Show(due);
    }

    async Task Ask(Action<PermissionState> response)
    {
        var texts = LocalisationManager.Instance;
        int answer = await SystemSheet.Ask(new(texts.Translate("platform.notifications"), texts.Translate("platform.notifications.ask"),
            texts.Translate("platform.notifications.text"))
        {
            Answers = [texts.Translate("platform.notifications.refuse"), texts.Translate("platform.notifications.allow")],
        });
        Give(answer == Allow ? PermissionState.Granted
            : m_answer == PermissionState.Denied ? PermissionState.DeniedAndDontAskAgain : PermissionState.Denied);
        response(m_answer);
    }

    void Keep() => PracticeFile.WriteLater(m_path, new Stored(m_answer, m_scheduled));

    sealed record Stored(PermissionState Answer, IReadOnlyList<LocalNotification?> Scheduled);
}
