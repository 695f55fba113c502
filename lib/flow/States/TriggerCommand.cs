namespace Quorvik.TreeFlowManager;

/// <summary>A trigger to fire, with the object that it passes on and its loading screen.</summary>
public readonly record struct TriggerCommand(string Trigger, object? Context, bool ShowLoadingScreen = false, string? LoadingScreen = null)
{
    public TriggerCommand(string trigger, bool showLoadingScreen = false, string? loadingScreen = null)
        : this(trigger, null, showLoadingScreen, loadingScreen) { }

    /// <summary>Whether the player has pressed something in the frame in which the trigger was fired.</summary>
    public bool IsByPlayer { get; } = Input.AnyPress;
}
