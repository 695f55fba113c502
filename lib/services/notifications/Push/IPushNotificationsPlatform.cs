namespace Quorvik.Notifications;

/// <summary>Messages from outside, as a platform has them.</summary>
public interface IPushNotificationsPlatform : IDisposable
{
    void RegisterDevice();
    Task SubscribeToTopic(Category category, string name);
    Task UnsubscribeFromTopic(Category category, string name);
    /// <summary>By their full names.</summary>
    IReadOnlyCollection<string> SubscribedTopics();
}
