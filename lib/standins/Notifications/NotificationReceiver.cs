using Quorvik.Core.Logging;

namespace Quorvik.StandIns;

/// <summary>
/// Passes the links of reminders and messages to the game. They may come from anyone, so MayOpen decides which ones are allowed.
/// </summary>
public static class NotificationReceiver
{
    static readonly Listeners<Action<string>> s_linkReceived = new();

    public static event Action<string>? DeepLinkReceived { add => s_linkReceived.Add(value); remove => s_linkReceived.Remove(value); }

    /// <summary>Returns whether a link leads to a screen that may be opened from outside.</summary>
    public static Func<string, bool> MayOpen { get; set; } = static _ => false;

    public static void InjectDeeplink(string link)
    {
        if (MayOpen(link)) s_linkReceived.All?.Invoke(link);
        else Log.Info(Core.LogID.PLATFORM, "A link of a message leads nowhere, and was dropped.");
    }

    [AtStart]
    static void Reset() => MayOpen = static _ => false;
}
