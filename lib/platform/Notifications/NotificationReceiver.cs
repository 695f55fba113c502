using Quorvik.Core.Logging;

namespace Quorvik.Platform;

/// <summary>Brings the links of reminders and messages into the game. Anybody may have written them, so the game says what opens.</summary>
public static class NotificationReceiver
{
    public static event Action<string>? DeepLinkReceived;

    /// <summary>True for links that lead to a screen which others may open.</summary>
    public static Func<string, bool> MayOpen { get; set; } = static _ => false;

    public static void InjectDeeplink(string link)
    {
        if (MayOpen(link)) DeepLinkReceived?.Invoke(link);
        else Log.Info(Core.LogID.PLATFORM, "A link of a message leads nowhere, and was dropped.");
    }

    [AtStart]
    static void Reset()
    {
        DeepLinkReceived = null;
        MayOpen = static _ => false;
    }
}
