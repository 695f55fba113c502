namespace Quorvik.Platform;

/// <summary>A phone's service for messages from outside: each device has a token, and follows topics.</summary>
public interface IPushService
{
    event Action<string>? TokenRefreshed;
    event Action<PushMessage>? MessageReceived;

    /// <summary>Null when the service can't be had.</summary>
    Task<string?> GetToken();
    Task SubscribeToTopic(string fullTopicName);
    Task UnsubscribeFromTopic(string fullTopicName);
}

/// <summary>A message to this device; without a title there is nothing to be shown, only a link to follow.</summary>
public sealed record PushMessage(string? MessageId, string? Title = null, string? Body = null, string? DeepLink = null,
    string? Icon = null);
