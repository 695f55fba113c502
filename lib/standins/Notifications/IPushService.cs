namespace Quorvik.StandIns;

/// <summary>A phone's service for push messages. Each device has a token and subscribes to topics.</summary>
public interface IPushService
{
    event Action<string>? TokenRefreshed;
    event Action<PushMessage>? MessageReceived;

    /// <summary>Null if the service is not available.</summary>
    Task<string?> GetToken();
    Task SubscribeToTopic(string fullTopicName);
    Task UnsubscribeFromTopic(string fullTopicName);
}

/// <summary>A push message. Without a title only its link is opened.</summary>
public sealed record PushMessage(string? MessageId, string? Title = null, string? Body = null, string? DeepLink = null,
    string? Icon = null);
