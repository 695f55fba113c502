using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// Knows which levels have still to be celebrated, and begins with it when the player has a moment: after a race, when rewards have been
/// looked at, or on coming home.
/// </summary>
sealed class LevelUpManager : SceneSingleton<LevelUpManager>, ISingletonInitialiser<GameSaveManager, PlayerXPManager, ClosetXPManager>
{
    /// <summary>Real seconds in which the list of levels can be seen before the celebration.</summary>
    public float LevelUpDelayTime { get; init; } = 3;
    /// <summary>Seconds in which the bars of all new levels fill, one after the other.</summary>
    public float XPBarLerpTime { get; init; } = 2.5f;

    public bool PlayerLevelUpFlowPending { get; private set; }
    public bool ClosetLevelUpFlowPending { get; private set; }

    public Task<bool> Initialise(GameSaveManager save, PlayerXPManager playerXP, ClosetXPManager closetXP)
    {
        RefreshPlayerLevelUpFlowPending();
        RefreshClosetLevelUpFlowPending();
        CelebrateAtHome();
        Log.Info(LogID.BOOT, "Initialise LevelUpManager finished");
        return Task.FromResult(true);
    }

    public int GetLastPlayerLevelProcessed() => GameState.Instance.PlayerXP.LastLevelUpProcessed;
    public int GetLastClosetLevelProcessed() => GameState.Instance.ClosetXP.LastLevelUpProcessed;

    /// <summary>Only what has been paid counts: a reward may itself have lifted the player further.</summary>
    public void OnCurrentPlayerLevelProcessed(int lastLevel) => GameState.Instance.PlayerXP.LastLevelUpProcessed = lastLevel;
    public void OnCurrentClosetLevelProcessed() =>
        GameState.Instance.ClosetXP.LastLevelUpProcessed = ClosetXPManager.Instance.GetClosetLevel();

    /// <summary>The celebration is over.</summary>
    public void OnPlayerLevelUpClosed() => PlayerLevelUpFlowPending = false;
    public void OnClosetLevelUpClosed() => ClosetLevelUpFlowPending = false;

    /// <summary>When there is a new level to celebrate, runs the action and begins; otherwise false.</summary>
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

    /// <summary>For levels that nothing has celebrated by then: from the last start, or from a stranger's race.</summary>
    void CelebrateAtHome()
    {
        var hub = MainHubPendingActionsManager.Instance;
        if (PlayerLevelUpFlowPending)
            hub.RegisterPendingAction(MainHubActionType.PlayerLevelUp, MainHubTryShowPlayerLevelUpFlow, removeOnInvoke: true);
        if (ClosetLevelUpFlowPending)
            hub.RegisterPendingAction(MainHubActionType.ClosetLevelUp, MainHubTryShowClosetLevelUpFlow, removeOnInvoke: true);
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
        // The first hour has its own time for it.
        if (HxTutorialManager.Instance.IsFTUEComplete()) CelebrateAtHome();
        HxAnalytics.Progress.LevelUp.Player(currentLevel);
        HorseCosmeticManager.Instance.MarkUnlockedCosmeticsAsNew(previousLevel, currentLevel);
    }

    void OnClosetLevelUp(int previousLevel, int currentLevel)
    {
        RefreshClosetLevelUpFlowPending();
        if (HxTutorialManager.Instance.IsFTUEComplete()) CelebrateAtHome();
        HxAnalytics.Progress.LevelUp.Closet(currentLevel);
        ScoutingManager.Instance.MarkUnlockedGachasAsNew(previousLevel, currentLevel);
    }
}
