namespace Quorvik.Core;

/// <summary>Events for when the player leaves the window, returns or ends the game.</summary>
public static class Application
{
    static readonly Listeners<Action<bool>> s_paused = new();

    /// <summary>Raised with true when the window is minimised or hidden, and before the game ends.</summary>
    public static event Action<bool>? ApplicationPaused { add => s_paused.Add(value); remove => s_paused.Remove(value); }
    /// <summary>
    /// Raised with true when the window gets the keyboard focus, and with false when it loses it and before the game ends.
    /// </summary>
    public static event Action<bool>? ApplicationFocused;
    /// <summary>Raised after the other two.</summary>
    public static event Action? ApplicationQuit;

    [AtStart]
    static void Reset()
    {
        s_paused.Clear();
        ApplicationFocused = null;
        ApplicationQuit = null;
        App.PauseChanged += paused => s_paused.All?.Invoke(paused);
        App.FocusChanged += focused => ApplicationFocused?.Invoke(focused);
        App.Closing += () =>
        {
            ApplicationQuit?.Invoke();
            return Task.CompletedTask;
        };
    }
}
