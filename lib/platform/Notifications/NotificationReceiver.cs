using Quorvik.Core.Logging;

namespace Quorvik.Platform;

/// <summary>
/// Passes the links of reminders and messages to the game. They may come from anyone, so MayOpen decides which ones are allowed.
/// </summary>
public static class NotificationReceiver
{
    public static event Action<string>? DeepLinkReceived;

    /// <summary>Returns whether a link leads to a screen that may be opened from outside.</summary>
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
