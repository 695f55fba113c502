using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Notifications;
using Quorvik.Platform;
using static HxAnalytics.CTAEvent.Popup;

/// <summary>Reminds the player of what has become ready while she was away, if she wants that.</summary>
sealed class HxNotificationsManager : SimpleSingleton<HxNotificationsManager>, ISingletonInitialiser
{
    /// <summary>All there are. Systems know them by their numbers, so none ever changes.</summary>
    static readonly HxNotification[] s_notifications =
    [
        new EnergyRefilledNotification(1, "notif.gacha.scout", EnergyType.Scout),
        new DailyMissionsNotification(2, "notif.daily_missions"),
        new CareCompleteNotification(3, "notif.care_complete"),
        new DressUpCompleteNotification(4, "notif.dressup_results"),
        new EnergyRefilledNotification(5, "notif.energy", EnergyType.GameMode),
        new StableHandNotification(8, "notif.stable_hand"),
        new SubscriberDailyRewardNotification(6, "notif.subscriber_reward"),
        new CareCooldownNotification(7, "notif.care_centre.interaction"),
        new ReengagementNotification(9, 3),
        new ReengagementNotification(10, 5),
        new ReengagementNotification(11, 7),
        new ReengagementNotification(12, 14),
        new CooldownIngredientNotification(13, "notif.tree_cooldown"),
    ];

    public static IReadOnlyList<HxNotification> Notifications => s_notifications;

    /// <summary>She has allowed it.</summary>
    public bool HasPermissions => NotificationManagerProxy.Instance.HasPermissionForNotifications;
    /// <summary>She has answered; who said no is never asked again.</summary>
    public bool HasAskedForPermissions => HasPermissions || Prefs.Get(NotificationPermissions.HAS_ASKED_KEY, 0) != 0;

    public Task<bool> Initialise()
    {
        // Reminders would be in the way of a ride, and of whatever else the player is doing.
        NotificationTray.MayShow = static () =>
            HxWindow.Focused is MainHubScreen { IsGreeting: false } && GenericMessagePopup.Instance is { PopupIsBusy: false };
        NotificationManagerProxy.Instance.DeviceRegistered += OnDeviceRegistered;
        NotificationManagerProxy.Instance.DeviceRegistrationError += OnDeviceRegistrationError;
        // Reminders ask the saved game, which a restart closes first.
        RestartFlowHandler.OnRestartFlowBegin -= NotificationManagerProxy.Destroy;
        RestartFlowHandler.OnRestartFlowBegin += NotificationManagerProxy.Destroy;
        NotificationManagerProxy.Instance.Initialise();
        PopulateNotifications();
        if (Driver.IsOn) SettingsCommands.Add();
        return Task.FromResult(true);
    }

    static void OnDeviceRegistered(string token) => SetHasRegisteredDevice(true);
    static void OnDeviceRegistrationError(string error) =>
        Log.Info(Hx.Notifications.LogID.HX_NOTIFICATIONS, "DeviceRegistrationError: {0}", error);

    public void SetHasAskedForPermissions() => Prefs.Set(NotificationPermissions.HAS_ASKED_KEY, 1);

    public static bool HasRegisteredDevice => Prefs.Get(NotificationPermissions.HAS_REGISTERED_KEY, 0) != 0;
    public static void SetHasRegisteredDevice(bool registered) => Prefs.Set(NotificationPermissions.HAS_REGISTERED_KEY, registered ? 1 : 0);

    /// <summary>Later starts do it by themselves.</summary>
    public void RegisterDeviceForPushNotificationsIfRequired()
    {
        if (!HasRegisteredDevice) NotificationManagerProxy.Instance.RegisterDeviceForPushNotifications();
    }

    public void PopulateNotifications() => NotificationManagerProxy.Instance.PopulateNotifications(s_notifications);

    /// <summary>The player has answered in the first hour, or in the settings. The system doesn't ask any more.</summary>
    public void SetReminders(bool areWanted)
    {
        NotificationManagerProxy.Instance.SetPermissionForNotifications(areWanted);
        SetHasAskedForPermissions();
        if (areWanted) Begin();
    }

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
        if (isGranted) Begin();
    }

    void Begin()
    {
        PopulateNotifications();
        RegisterDeviceForPushNotificationsIfRequired();
    }
}
