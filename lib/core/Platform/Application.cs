namespace Quorvik.Core;

/// <summary>Tells when the player looks away, comes back or leaves.</summary>
public static class Application
{
    static readonly Listeners<Action<bool>> s_paused = new();

    /// <summary>True when the window was minimised or hidden; also before the game ends.</summary>
    public static event Action<bool>? ApplicationPaused { add => s_paused.Add(value); remove => s_paused.Remove(value); }
    /// <summary>True when the window has the keyboard; false also before the game ends.</summary>
    public static event Action<bool>? ApplicationFocused;
    /// <summary>After both of the others.</summary>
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
