using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;

/// <summary>Owns the ride: its kind, the horse, where it begins, and whether it stands still.</summary>
sealed class GameManager : AGameplaySystem
{
    static readonly Listeners<Action> s_started = new(), s_left = new(), s_reloading = new(), s_returned = new();
    static readonly Listeners<Action<bool>> s_paused = new();

    PlayerHorseModel? m_currentHorse;
    AvatarModel? m_avatar;
    int m_timeScaleHandle = -1;
    float m_refreshTimer = -1;
    TimeScaleGuard? m_whileAway;
    bool m_playerHorseCosmeticsChanged, m_playerAvatarCosmeticsChanged;

    /// <summary>The horse in the level; its record is CurrentHorse.</summary>
    public required Horse3DInstanceGamePlayer PlayerHorse { get; init; }
    /// <summary>The rider; tests ride without one.</summary>
    public Avatar3DInstanceGame? PlayerAvatar { get; init; }

    /// <summary>Seconds of riding between two refreshes; 0 for none.</summary>
    public float RefreshTimerInterval { get; init; } = 60;

    /// <summary>The player sees the level and can ride.</summary>
    public static event Action? OnGameplayStart { add => s_started.Add(value); remove => s_started.Remove(value); }
    /// <summary>The player has gone to a menu; the ride waits.</summary>
    public static event Action? OnGameplayExited { add => s_left.Add(value); remove => s_left.Remove(value); }
    /// <summary>The level is about to be built anew.</summary>
    public static event Action? OnReloadGameplay { add => s_reloading.Add(value); remove => s_reloading.Remove(value); }
    /// <summary>The player is back from a menu.</summary>
    public static event Action? OnGameplayReturned { add => s_returned.Add(value); remove => s_returned.Remove(value); }
    public static event Action? OnRefreshTimerComplete;
    /// <summary>Told at every request, also when it changes nothing; before time changes.</summary>
    public static event Action<bool>? OnGamePaused { add => s_paused.Add(value); remove => s_paused.Remove(value); }

    public PlayerHorseModel? CurrentHorse => m_currentHorse;
    public IGameModeContext? GameModeContext { get; private set; }
    public bool IsGamePaused => m_timeScaleHandle != -1;
    /// <summary>The player has left the ride for the menus. Only ReturnToGame goes on with it.</summary>
    public bool IsWaiting { get; private set; }

    public static GameMode GetCurrentGameMode() =>
        GameplaySystemsManager.GetSystem<GameManager>()?.GameModeContext?.GetGameMode() ?? GameMode.None;

    public static bool IsBefriendingMode() => GetCurrentGameMode() == GameMode.Befriending;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.First;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.Init | GameplaySystemFlag.Update;

    /// <summary>
    /// For windows that open over the ride. However often it was paused, resuming once is enough; a ride that waits below the menus stands
    /// still whatever closes.
    /// </summary>
    public void PauseGame(bool pause)
    {
        if (IsWaiting && !pause) return;
        s_paused.All?.Invoke(pause);
        if (pause == IsGamePaused) return;
        if (pause) m_timeScaleHandle = TimeScaleManager.ApplyTimeScale(0);
        else
        {
            TimeScaleManager.RemoveTimeScale(m_timeScaleHandle);
            m_timeScaleHandle = -1;
        }
    }

    /// <summary>The way out of every ride to a menu. Each link within the game takes it, unless the ride waits already.</summary>
    public void ExitOutOfGame()
    {
        PauseGame(true);
        IsWaiting = true;
        // A free ride may go on after a look into the bag. A race is over for statistics, even if it was left before its end.
        if (GameModeContext?.GetGameMode() is not (null or GameMode.Befriending)) LevelLoadingManager.Instance.LevelEnd();
        s_left.All?.Invoke();
        GameSaveManager.Instance.Save();
    }

    /// <summary>The race is over, but horse and rider move behind its result until the player leaves that, too.</summary>
    public void MoveBehindResult()
    {
        IsWaiting = false;
        PauseGame(false);
    }

    public void ReturnToGame()
    {
        IsWaiting = false;
        RefreshPlayerCosmetics();
        PauseGame(false);
        s_returned.All?.Invoke();
        m_refreshTimer = RefreshTimerInterval;
    }

    /// <summary>The loading screen is gone: the ride begins.</summary>
    public void StartGameplay()
    {
        PauseGame(false);
        s_started.All?.Invoke();
        m_refreshTimer = RefreshTimerInterval;
    }

    /// <summary>False when the flow is busy: then the ride goes on.</summary>
    public bool ReloadGame(IGameModeContext gameModeContext)
    {
        if (!LevelLoadingManager.Instance.ReloadGame(gameModeContext)) return false;
        s_reloading.All?.Invoke();
        return true;
    }

    /// <summary>Shows what was put on or taken off since the last time.</summary>
    public void RefreshPlayerCosmetics()
    {
        if (!m_playerHorseCosmeticsChanged && !m_playerAvatarCosmeticsChanged) return;
        if (m_playerHorseCosmeticsChanged) PlayerHorse.RefreshCosmetics().Forget();
        if (m_playerAvatarCosmeticsChanged) DressPlayer();
        m_playerHorseCosmeticsChanged = m_playerAvatarCosmeticsChanged = false;
        HorseTraitsManager.Instance.OnCosmeticsRefreshedWhileRiding();
    }

    /// <summary>Whoever rides sees nothing until the valley stands around her; from the map the way back covers it.</summary>
    public void RelocatePlayer(PlayerSpawnPoint spawnPoint)
    {
        if (!IsGamePaused) FlowManager.Instance.Trigger("ReturnToGame", true, HxFlowManager.TRANSITION_LOADING_SCREEN);
        PlaceHorse(spawnPoint.HorseSpawnPoint.Position, spawnPoint.HorseSpawnPoint.Rotation);
        GameplaySystemsManager.GetSystem<PlayerGameHorseController>()?.StopHorse(true);
    }

    /// <summary>Whoever is still dressing for the first time begins anew.</summary>
    void DressPlayer()
    {
        if (PlayerAvatar?.AvatarDataModel != null) PlayerAvatar.RefreshCosmetics(true);
        else PlayerAvatar?.Init(GameState.Instance.PlayerAvatar, true);
    }

    void OnAvatarCosmeticsChanged(AvatarModel avatar) => m_playerAvatarCosmeticsChanged = true;

    public override Task SystemInit(IGameModeContext? mode)
    {
        GameModeContext = mode;
        m_currentHorse = mode?.GetPlayerHorseModelOverride() ?? PlayerHorseManager.Instance.GetCurrentRidingHorse();
        return Task.CompletedTask;
    }

    public override void OnLevelFinishedLoading()
    {
        SpawnPlayer();
        if (m_currentHorse != null)
        {
            PlayerHorse.Init(m_currentHorse);
            m_currentHorse.OnCosmeticsChanged += OnHorseCosmeticsChanged;
        }
        DressPlayer();
        m_avatar = GameState.Instance.PlayerAvatar;
        m_avatar.OnCosmeticsChanged += OnAvatarCosmeticsChanged;
        if (GameContext.Instance.Gameplay?.HUD is not { } hud) return;
        hud.ShowHUD(true);
        hud.ToggleHudForGameMode(GetCurrentGameMode());
    }

    public override void UpdateSystem()
    {
        UpdateRefreshTimer();
        HxQemTracking.Instance.OnGameManagerUpdate();
    }

    void UpdateRefreshTimer()
    {
        if (m_refreshTimer <= 0) return;
        m_refreshTimer -= Clock.Delta;
        if (m_refreshTimer > 0) return;
        m_refreshTimer = RefreshTimerInterval;
        OnRefreshTimerComplete?.Invoke();
    }

    /// <summary>A new level stands still until the player sees it.</summary>
    protected override void OnCreate()
    {
        PauseGame(true);
        Application.ApplicationPaused += OnApplicationPaused;
        FlowManager.Instance.OnTransitionFailed += OnTransitionFailed;
    }

    protected override void OnDestroy()
    {
        if (FlowManager.Exists) FlowManager.Instance.OnTransitionFailed -= OnTransitionFailed;
        m_currentHorse?.OnCosmeticsChanged -= OnHorseCosmeticsChanged;
        m_avatar?.OnCosmeticsChanged -= OnAvatarCosmeticsChanged;
        m_whileAway?.Dispose();
        if (IsGamePaused) TimeScaleManager.RemoveTimeScale(m_timeScaleHandle);
        m_timeScaleHandle = -1;
    }

    /// <summary>The menu that the ride waits for could not be opened: it goes on.</summary>
    void OnTransitionFailed(FlowFailure failure)
    {
        if (IsGamePaused && HxWindow.Focused is GameScreen or MenuFrameOverlay && FlowManager.Instance.Trigger("ReturnToGame"))
            ReturnToGame();
    }

    /// <summary>No horse runs on in a window that is put away.</summary>
    void OnApplicationPaused(bool paused)
    {
        m_whileAway?.Dispose();
        m_whileAway = paused ? new(0) : null;
        if (paused) HxQemTracking.Instance.OnApplicationPaused();
    }

    void OnHorseCosmeticsChanged(HorseModel horse) => m_playerHorseCosmeticsChanged = true;

    void SpawnPlayer()
    {
        var session = ScoutingManager.Instance;
        if (session.LastPlayerPosition is { } last)
        {
            uint open = UnlocksManager.Instance.UnlockedLocationsMask;
            PlaceInTheOpen(DestinationManager.Instance.ValidatePositionOnNavmesh(last, open, DestinationManager.USUAL_SEARCH_COUNT),
                session.LastPlayerRotation);
        }
        else if (SpawnPointManager.Instance.GetPlayerSpawnPoint() is { } start)
            PlaceHorse(start.HorseSpawnPoint.Position, start.HorseSpawnPoint.Rotation);
        else
        {
            Log.Error(LogID.GAMEPLAY_SYSTEMS, "No player spawn point found");
            PlaceHorse(Ground.Below(new(0, 1000, 0)), Quaternion.Identity);
        }
    }

    /// <summary>A ride that ended in a bush or against a wall goes on a few steps away, with a free view.</summary>
    void PlaceInTheOpen(Vector3 place, Quaternion turn)
    {
        const float farthest = 40, atSpawnPoint = 1;
        var ground = ValleyMap.Current.Open;
        // Where the player has travelled to, the view was chosen by hand.
        var point = SpawnPointManager.Instance.GetNearestUnlockedPlayerSpawnPoint(place);
        if (ground.IsOpen(place) || point && Vector3.Distance(point.WorldPosition, place) < atSpawnPoint
            || ground.Nearest(place, farthest, to => DestinationManager.Instance.IsPathPossible(place, Ground.Below(to with { Y = 1000 })))
                is not { } free)
        {
            PlaceHorse(place, turn);
            return;
        }
        PlaceHorse(Ground.Below(free with { Y = 1000 }), Angles.Yaw(ground.FindView(free, Utils.GetYaw(turn))));
    }

    void PlaceHorse(Vector3 position, Quaternion rotation) => PlayerHorse.HorseController.OverridePositionAndRotation(position, rotation);

    [AtStart]
    static void Reset()
    {
        foreach (Listeners listeners in (Listeners[])[s_started, s_left, s_reloading, s_returned, s_paused]) listeners.Clear();
        OnRefreshTimerComplete = null;
    }
}
