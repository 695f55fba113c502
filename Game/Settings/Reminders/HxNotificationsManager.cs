using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Notifications;
using static HxAnalytics.CTAEvent.Popup;

/// <summary>Reminds the player of what has become ready while she was away, if she wants that.</summary>
sealed class HxNotificationsManager : SimpleSingleton<HxNotificationsManager>, ISingletonInitialiser
{
    static readonly ANotification[] s_notifications = [];

    /// <summary>She has allowed it.</summary>
    public bool HasPermissions => NotificationManagerProxy.Instance.HasPermissionForNotifications;
    /// <summary>She has answered; who said no is never asked again.</summary>
    public bool HasAskedForPermissions => HasPermissions || Prefs.Get(NotificationPermissions.HAS_ASKED_KEY, 0) != 0;

    public Task<bool> Initialise()
    {
        NotificationManagerProxy.Instance.Initialise();
        PopulateNotifications();
        return Task.FromResult(true);
    }

    public void SetHasAskedForPermissions() => Prefs.Set(NotificationPermissions.HAS_ASKED_KEY, 1);

    public void PopulateNotifications() => NotificationManagerProxy.Instance.PopulateNotifications(s_notifications);

    /// <summary>Asks the player once; ends when she has answered, or at once when there is nothing to ask.</summary>
    /// <param name="analyticsContext">Where she was asked, such as "FTUE".</param>
    /// <param name="logImpression">False when the question before this one was counted already.</param>
    public async Task RequestPermissionForNotifications(string analyticsContext, bool logImpression)
    {
        bool isGranted = HasPermissions, hasAsked = HasAskedForPermissions;
        Log.Info(Hx.Notifications.LogID.HX_NOTIFICATIONS, "hasPermission: {0}, hasAsked: {1}", isGranted, hasAsked);
        if (!hasAsked)
        {
            if (logImpression) EnableNotifs(HxAnalytics.CountType.Impression, analyticsContext);
            isGranted = await NotificationManagerProxy.Instance.RequestPermissionForNotifications();
            Log.Info(Hx.Notifications.LogID.HX_NOTIFICATIONS, isGranted ? "POST_NOTIFICATIONS granted" : "POST_NOTIFICATIONS rejected");
            if (isGranted) EnableNotifs(HxAnalytics.CountType.Conversion, analyticsContext);
            SetHasAskedForPermissions();
        }
        if (isGranted) PopulateNotifications();
    }
}
