using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// Knows which new levels haven't been shown yet, and opens the list of levels for them at a suitable moment: after a race, after a rewards
/// popup, or in the main hub after the start. BootScene sets the durations.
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
        var hub = MainHubPendingActionsManager.Instance;
        if (PlayerLevelUpFlowPending)
            hub.RegisterPendingAction(MainHubActionType.PlayerLevelUp, MainHubTryShowPlayerLevelUpFlow, removeOnInvoke: true);
        if (ClosetLevelUpFlowPending)
            hub.RegisterPendingAction(MainHubActionType.ClosetLevelUp, MainHubTryShowClosetLevelUpFlow, removeOnInvoke: true);
        Log.Info(LogID.BOOT, "Initialise LevelUpManager finished");
        return Task.FromResult(true);
    }

    public int GetLastPlayerLevelProcessed() => GameState.Instance.PlayerXP.LastLevelUpProcessed;
    public int GetLastClosetLevelProcessed() => GameState.Instance.ClosetXP.LastLevelUpProcessed;

    public void OnCurrentPlayerLevelProcessed() =>
        GameState.Instance.PlayerXP.LastLevelUpProcessed = PlayerXPManager.Instance.GetPlayerLevel();
    public void OnCurrentClosetLevelProcessed() =>
        GameState.Instance.ClosetXP.LastLevelUpProcessed = ClosetXPManager.Instance.GetClosetLevel();

    /// <summary>Called when the level-up screen was closed.</summary>
    public void OnPlayerLevelUpClosed() => PlayerLevelUpFlowPending = false;
    public void OnClosetLevelUpClosed() => ClosetLevelUpFlowPending = false;

    /// <summary>If there is a new level to show, runs the action and opens the list of levels; otherwise returns false.</summary>
    public bool TryShowPlayerLevelUpFlow(Action? preLevelUpAction = null)
    {
        if (!PlayerLevelUpFlowPending) return false;
        preLevelUpAction?.Invoke();
        if (HxWindow.ActiveWindow is PlayerLevelPopup list) list.TryLevelUpFlow();
        else HxDeepLinkManager.Instance.PerformDeepLink("PlayerLevelPopup");
        return true;
    }

    public bool TryShowClosetLevelUpFlow(Action? preLevelUpAction = null)
    {
        if (!ClosetLevelUpFlowPending) return false;
        preLevelUpAction?.Invoke();
        HxDeepLinkManager.Instance.PerformDeepLink("ClosetLevelPopup");
        return true;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ClosetXPManager.Instance.OnClosetLeveledUp += OnClosetLevelUp;
        PlayerXPManager.Instance.OnPlayerLeveledUp += OnPlayerLevelUp;
    }

    protected override void OnDestroy()
    {
        if (ClosetXPManager.Exists) ClosetXPManager.Instance.OnClosetLeveledUp -= OnClosetLevelUp;
        if (PlayerXPManager.Exists) PlayerXPManager.Instance.OnPlayerLeveledUp -= OnPlayerLevelUp;
        base.OnDestroy();
    }

    bool MainHubTryShowPlayerLevelUpFlow() => TryShowPlayerLevelUpFlow();
    bool MainHubTryShowClosetLevelUpFlow() => TryShowClosetLevelUpFlow();

    void RefreshPlayerLevelUpFlowPending() =>
        PlayerLevelUpFlowPending = GetLastPlayerLevelProcessed() < PlayerXPManager.Instance.GetPlayerLevel();
    void RefreshClosetLevelUpFlowPending() =>
        ClosetLevelUpFlowPending = GetLastClosetLevelProcessed() < ClosetXPManager.Instance.GetClosetLevel();

    void OnPlayerLevelUp(int previousLevel, int currentLevel)
    {
        RefreshPlayerLevelUpFlowPending();
        HxAnalytics.Progress.LevelUp.Player(currentLevel);
        HorseCosmeticManager.Instance.MarkUnlockedCosmeticsAsNew(previousLevel, currentLevel);
    }

    void OnClosetLevelUp(int previousLevel, int currentLevel)
    {
        RefreshClosetLevelUpFlowPending();
        HxAnalytics.Progress.LevelUp.Closet(currentLevel);
        ScoutingManager.Instance.MarkUnlockedGachasAsNew(previousLevel, currentLevel);
    }
}
