using Quorvik.Core;

namespace Quorvik.Notifications;

/// <summary>Brings messages to players, by the topics that they follow.</summary>
public sealed class PushNotifications : SimpleSingleton<PushNotifications>
{
    readonly IPushNotificationsPlatform m_notificationsPlatform;

    public PushNotifications() => m_notificationsPlatform = new PushNotificationsPlatform(OnDeviceRegistration,
        error => DeviceRegistrationError?.Invoke(error));

    /// <summary>Given the token, whenever there is a new one.</summary>
    public event Action<string>? DeviceRegistered;

    /// <summary>Given why this device gets no messages.</summary>
    public event Action<string>? DeviceRegistrationError;

    /// <summary>Where messages reach this machine; empty for nowhere.</summary>
    public string PushToken { get; private set; } = "";

    public IReadOnlyCollection<string> SubscribedTopics => m_notificationsPlatform.SubscribedTopics();

    public void RegisterDevice() => m_notificationsPlatform.RegisterDevice();
    public Task SubscribeToTopic(Category category, string topic) => m_notificationsPlatform.SubscribeToTopic(category, topic);
    public Task UnsubscribeFromTopic(Category category, string topic) => m_notificationsPlatform.UnsubscribeFromTopic(category, topic);

    public override void Dispose()
    {
        m_notificationsPlatform.Dispose();
        base.Dispose();
    }

    void OnDeviceRegistration(string token)
    {
        PushToken = token;
        DeviceRegistered?.Invoke(token);
    }
}
