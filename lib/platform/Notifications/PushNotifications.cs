namespace Quorvik.Platform;

/// <summary>What a message can be about. A player follows one value of an exclusive category at a time.</summary>
public readonly record struct Category(string Name, bool IsExclusive);

/// <summary>Will bring messages to players who are away.</summary>
public static class PushNotifications
{
    /// <summary>Where messages reach this machine; empty for nowhere.</summary>
    public static string Token => "";
    public static IReadOnlyCollection<string> SubscribedTopics => [];

    public static event Action? DeviceRegistered { add { } remove { } }

    public static Task Subscribe(Category category, string name) => Task.CompletedTask;
    public static Task Unsubscribe(Category category, string name) => Task.CompletedTask;
}
