namespace Quorvik.Platform;

/// <summary>Brings the links of reminders and messages into the game. What they may open is the game's to say.</summary>
public static class NotificationReceiver
{
    public static event Action<string>? DeepLinkReceived;

    public static void InjectDeeplink(string link) => DeepLinkReceived?.Invoke(link);

    [AtStart]
    static void Reset() => DeepLinkReceived = null;
}
