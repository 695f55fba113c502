namespace Quorvik.Core;

/// <summary>Events for when the player leaves the window, returns or ends the game.</summary>
public static class Application
{
    static readonly Listeners<Action<bool>> s_focused = new();
    static readonly Listeners<Action> s_quit = new();
    static readonly Listeners<Action<bool>> s_paused = new();

    /// <summary>Raised with true when the window is minimised or hidden, and before the game ends.</summary>
    public static event Action<bool>? ApplicationPaused { add => s_paused.Add(value); remove => s_paused.Remove(value); }
    /// <summary>
    /// Raised with true when the window gets the keyboard focus, and with false when it loses it and before the game ends.
    /// </summary>
    public static event Action<bool>? ApplicationFocused { add => s_focused.Add(value); remove => s_focused.Remove(value); }
    /// <summary>Raised after the other two.</summary>
    public static event Action? ApplicationQuit { add => s_quit.Add(value); remove => s_quit.Remove(value); }

    [AtStart]
    static void Reset()
    {
        App.PauseChanged += paused => s_paused.All?.Invoke(paused);
        App.FocusChanged += focused => s_focused.All?.Invoke(focused);
        App.Closing += () =>
        {
            s_quit.All?.Invoke();
            return Task.CompletedTask;
        };
    }
}
