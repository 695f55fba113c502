using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// Knows which new levels haven't been shown yet, and opens their level-up screens at a suitable moment: after a race, after a rewards
/// popup, or when the player comes home.
/// </summary>
sealed class LevelUpManager : SceneSingleton<LevelUpManager>, ISingletonInitialiser<GameSaveManager, PlayerXPManager, ClosetXPManager>
{
    /// <summary>How long the list of levels is visible before the level-up screen opens, in seconds of real time.</summary>
    public float LevelUpDelayTime { get; init; } = 3;
    /// <summary>Total duration of filling the XP bars of all new levels, in seconds.</summary>
    public float XPBarLerpTime { get; init; } = 2.5f;

    public bool PlayerLevelUpFlowPending { get; private set; }
    public bool ClosetLevelUpFlowPending { get; private set; }

    public Task<bool> Initialise(GameSaveManager save, PlayerXPManager playerXP, ClosetXPManager closetXP)
    {
        RefreshPlayerLevelUpFlowPending();
        RefreshClosetLevelUpFlowPending();
        // In the first hour, the tutorials open the level-up screens.
        if (GameState.Instance.Tutorials.IsTutorialCompleted(Lessons.LastOfFirstHour)) CelebrateAtHome();
        Log.Info(LogID.BOOT, "Initialise LevelUpManager finished");
        return Task.FromResult(true);
    }

    public int GetLastPlayerLevelProcessed() => GameState.Instance.PlayerXP.LastLevelUpProcessed;
    public int GetLastClosetLevelProcessed() => GameState.Instance.ClosetXP.LastLevelUpProcessed;

    /// <summary>Takes the last level whose rewards were given, because the rewards themselves may have raised the level further.</summary>
    public void OnCurrentPlayerLevelProcessed(int lastLevel) => GameState.Instance.PlayerXP.LastLevelUpProcessed = lastLevel;
    public void OnCurrentClosetLevelProcessed() =>
        GameState.Instance.ClosetXP.LastLevelUpProcessed = ClosetXPManager.Instance.GetClosetLevel();

    /// <summary>Called when the level-up screen was closed.</summary>
    public void OnPlayerLevelUpClosed() => PlayerLevelUpFlowPending = false;
    public void OnClosetLevelUpClosed() => ClosetLevelUpFlowPending = false;

    /// <summary>
    /// If there is a new level to show, runs the action and starts the sequence; otherwise returns false. In the main hub, only the
    /// level-up screen opens, without the list of levels.
    /// </summary>
    /// <param name="leadOn">Called at the end of the sequence; null returns to the screen below.</param>
    public bool TryShowPlayerLevelUpFlow(Action? preLevelUpAction = null, Action? leadOn = null)
    {
        if (!PlayerLevelUpFlowPending) return false;
        preLevelUpAction?.Invoke();
        if (HxWindow.ActiveWindow is PlayerLevelPopup list) list.TryLevelUpFlow();
        else if (IsAtHome) MainHubPendingActionsManager.OpenPopup("PlayerLevelUpPopup");
        else HxDeepLinkManager.Instance.PerformDeepLink("PlayerLevelPopup", context: new LevelCelebration(leadOn));
        return true;
    }

    public bool TryShowClosetLevelUpFlow(Action? preLevelUpAction = null, Action? leadOn = null)
    {
        if (!ClosetLevelUpFlowPending) return false;
        preLevelUpAction?.Invoke();
        if (IsAtHome) MainHubPendingActionsManager.OpenPopup("ClosetLevelUpPopup");
        else HxDeepLinkManager.Instance.PerformDeepLink("ClosetLevelPopup", context: new LevelCelebration(leadOn));
        return true;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ClosetXPManager.Instance.OnClosetLeveledUp += OnClosetLevelUp;
        PlayerXPManager.Instance.OnPlayerLeveledUp += OnPlayerLevelUp;
    }

    /// <summary>Shows levels that weren't shown elsewhere when the player next comes home.</summary>
    public void CelebrateAtHome()
    {
        var hub = MainHubPendingActionsManager.Instance;
        if (PlayerLevelUpFlowPending)
            hub.RegisterPendingAction(MainHubActionType.PlayerLevelUp, MainHubTryShowPlayerLevelUpFlow, removeOnInvoke: true);
        if (ClosetLevelUpFlowPending)
            hub.RegisterPendingAction(MainHubActionType.ClosetLevelUp, MainHubTryShowClosetLevelUpFlow, removeOnInvoke: true);
    }

    bool MainHubTryShowPlayerLevelUpFlow() => TryShowPlayerLevelUpFlow();
    bool MainHubTryShowClosetLevelUpFlow() => TryShowClosetLevelUpFlow();

    /// <summary>
    /// True in the main hub; after the first hour also while popups are open above it, except for the lists of levels.
    /// </summary>
    static bool IsAtHome => HxWindow.ActiveWindow is MainHubScreen || HxTutorialManager.Instance.IsFTUEComplete()
        && HxWindow.Open.Any(static window => window is MainHubScreen)
        && !HxWindow.Open.Any(static window => window is PlayerLevelPopup or ClosetLevelPopup);

    void RefreshPlayerLevelUpFlowPending() =>
        PlayerLevelUpFlowPending = GetLastPlayerLevelProcessed() < PlayerXPManager.Instance.GetPlayerLevel();
    void RefreshClosetLevelUpFlowPending() =>
        ClosetLevelUpFlowPending = GetLastClosetLevelProcessed() < ClosetXPManager.Instance.GetClosetLevel();

    void OnPlayerLevelUp(int previousLevel, int currentLevel)
    {
        RefreshPlayerLevelUpFlowPending();
        if (HxTutorialManager.Instance.IsFTUEComplete()) CelebrateAtHome();
        HxAnalytics.Progress.LevelUp.Player(currentLevel);
        HorseCosmeticManager.Instance.MarkUnlockedCosmeticsAsNew(previousLevel, currentLevel);
        // The first picture shows the horse that the player rides. Without this, the list of levels would take it for level 1.
        if (PlayerXPManager.Instance.GetLevelDef(currentLevel) is { } level) LevelPortraitChoice.GetHorses(level);
    }

    void OnClosetLevelUp(int previousLevel, int currentLevel)
    {
        RefreshClosetLevelUpFlowPending();
        if (HxTutorialManager.Instance.IsFTUEComplete()) CelebrateAtHome();
        HxAnalytics.Progress.LevelUp.Closet(currentLevel);
        ScoutingManager.Instance.MarkUnlockedGachasAsNew(previousLevel, currentLevel);
    }
}
