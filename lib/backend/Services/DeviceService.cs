using Quorvik.Core;
using Quorvik.Notifications;

namespace Quorvik.Backend;

/// <summary>Tells the backend on which device the player plays, and the address for push messages.</summary>
public sealed class DeviceService : OnlineService
{
    const string DeviceIDType = "odin1_id", PushChannel = "fcm";

    bool m_pushTokenSent;
    UserService? m_userService;

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        base.Start(requestManager, serviceManager);
        m_userService = serviceManager.GetService<UserService>();
        m_userService?.LoginChanged += OnLoginChanged;
    }

    public override void Stop()
    {
        m_userService?.LoginChanged -= OnLoginChanged;
        if (PushNotifications.Exists) PushNotifications.Instance.DeviceRegistered -= OnDeviceRegistered;
    }

    public async Task RegisterDeviceInformation()
    {
        if (Parameters.UDID.Length == 0) return;
        var response = await Call("/device/set", Request.Options.RequireAuth,
            ("device_id_type", DeviceIDType),
            ("device_identifier", Parameters.UDID),
            ("device_type", Parameters.DeviceType),
            ("device", Parameters.DeviceName),
            ("os_version", Parameters.OsVersion),
            ("locale", Parameters.Locale),
            ("carrier", Parameters.Carrier),
            ("security_score", Parameters.SecurityScore));
        if (response is not { IsSuccessful: true }) return;
        // A soft restart creates a new PushNotifications object, but this service continues to exist.
        PushNotifications.Instance.DeviceRegistered -= OnDeviceRegistered;
        PushNotifications.Instance.DeviceRegistered += OnDeviceRegistered;
        if (!m_pushTokenSent && PushNotifications.Instance.PushToken.Length > 0) await RegisterPushTokenInformation();
    }

    public async Task RegisterPushTokenInformation()
    {
        if (PushNotifications.Instance.PushToken.Length == 0 || Parameters.UDID.Length == 0) return;
        await Call("/device/register/apn", Request.Options.RequireAuth,
            ("device_id_type", DeviceIDType),
            ("device_identifier", Parameters.UDID),
            ("push_token", PushNotifications.Instance.PushToken),
            ("channel", PushChannel));
        m_pushTokenSent = true;
    }

    void OnLoginChanged(User? user)
    {
        if (user is { IsAuthenticated: true }) RegisterDeviceInformation().Forget();
    }

    void OnDeviceRegistered(string token)
    {
        if (!m_pushTokenSent) RegisterPushTokenInformation().Forget();
    }
}
