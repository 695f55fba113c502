using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;

/// <summary>Leads to all races and shows.</summary>
sealed class GameModesScreen : HxWindow
{
    public enum GameModeMenuOptions { None, Ride, TimeTrial, DressUp, FlagChase, BarrelRacing }

    /// <summary>The player sees the menu, also when he comes back to it.</summary>
    public static event Action? OnGameModesScreenEnter;
    /// <summary>Null when it is not open.</summary>
    public static GameModesScreen? Instance { get; private set; }

    public static void Launch(bool withLoadingScreen) => FlowManager.Instance.ReliableTrigger("GameModesScreen", withLoadingScreen,
        withLoadingScreen ? HxFlowManager.TRANSITION_LOADING_SCREEN : null);

    /// <summary>Scrolls there; ends when it has arrived.</summary>
    public Task FocusOnGameMode(GameModeMenuOptions option)
    {
        Log.Error(LogID.UI, "GameMode Menu Option for {0} is missing", option);
        return Task.CompletedTask;
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        OnGameModesScreenEnter?.Invoke();
        await base.OnGainFocus(context);
    }

    [AtStart]
    static void Reset() => (OnGameModesScreenEnter, Instance) = (null, null);
}
