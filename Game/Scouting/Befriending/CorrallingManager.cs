using Hx.AI;
using static ScoutingSessionModel;

/// <summary>
/// Lets the player befriend wild horses: find one, stay close to it while it runs, and in the end it becomes a friend. The progress slowly
/// decreases while the player is too far away.
/// </summary>
sealed partial class CorrallingManager : AGameplaySystem
{
    /// <summary>A horse that gained trust for fewer seconds wasn't lost.</summary>
    const float LeastFollowed = 1;
    static readonly Listeners<Action<Horse3DInstanceGameAI>> s_found = new(), s_started = new(), s_reset = new(), s_finished = new(),
        s_active = new(), s_inactive = new();
    static readonly Listeners<Action<ScoutedHorse>> s_nearby = new();

    /// <summary>For each horse that was followed during this ride, the seconds that the player was close to it.</summary>
    readonly Dictionary<Horse3DInstanceGameAI, float> m_accumulatedActiveTime = [];
    readonly Dictionary<Horse3DInstanceGameAI, double> m_lastExitTime = [];
    Horse3DInstanceGameAI? m_corrallingHorse;
    ScoutedHorse? m_lostHorse;
    double m_lostTime;
    double m_lastStateChangeTime;
    /// <summary>The riding horse's bond points before the last film.</summary>
    int m_bondBeforeFilm;
    float m_durationMultiplier = 1, m_decayMultiplier = 1;
    int m_timesLeftCorrallingProximityArea;
    GameHorseController? m_horseController;
    bool m_isHardTurning;

    /// <summary>Raised when the player sees a wild horse whose exact position was unknown.</summary>
    public static event Action<Horse3DInstanceGameAI>? OnHorseFoundEvent { add => s_found.Add(value); remove => s_found.Remove(value); }
    /// <summary>Raised when the player enters the area in which a wild horse is that hasn't been found yet.</summary>
    public static event Action<ScoutedHorse>? OnHorseNearbyEvent { add => s_nearby.Add(value); remove => s_nearby.Remove(value); }
    /// <summary>Raised when the player starts to follow a wild horse.</summary>
    public static event Action<Horse3DInstanceGameAI>? OnHorseCorrallingStartedEvent
    {
        add => s_started.Add(value);
        remove => s_started.Remove(value);
    }
    /// <summary>Raised when the player no longer follows a horse, because it is too far away or has become a friend.</summary>
    public static event Action<Horse3DInstanceGameAI>? OnHorseCorrallingResetEvent
    {
        add => s_reset.Add(value);
        remove => s_reset.Remove(value);
    }
    /// <summary>Raised when a horse has become a friend.</summary>
    public static event Action<Horse3DInstanceGameAI>? OnHorseCorrallingFinishedEvent
    {
        add => s_finished.Add(value);
        remove => s_finished.Remove(value);
    }
    /// <summary>Raised when the player is close enough for the horse to gain trust.</summary>
    public static event Action<Horse3DInstanceGameAI>? OnHorseCorrallingActiveEvent
    {
        add => s_active.Add(value);
        remove => s_active.Remove(value);
    }
    public static event Action<Horse3DInstanceGameAI>? OnHorseCorrallingInactiveEvent
    {
        add => s_inactive.Add(value);
        remove => s_inactive.Remove(value);
    }

    /// <summary>Seconds that the player must be close to a horse to befriend it.</summary>
    public float TotalCorrallingDuration { get; init; } = 22;
    /// <summary>Seconds of progress that are lost for each second at a distance.</summary>
    public float ProgressDecayRate { get; init; } = 0.25f;
    /// <summary>
    /// Seconds after finding or befriending a horse in which no other horse can be found or followed. MakingFriends sets it.
    /// </summary>
    public float HorseStateChangeCooldown { get; init; } = 3.5f;
    /// <summary>Seconds for which a horse that the player lost still counts as followed.</summary>
    public float LostHorseDuration { get; init; } = 60;
    public CorrallingCinematic? FoundCinematic { get; init; }
    public CorrallingCinematic? BefriendingCinematic { get; init; }
    public SoundEvent? HorseFoundSfx { get; init; }
    public SoundEvent? NearbyHorseSfx { get; init; }

    /// <summary>Seconds of progress for each second close to the horse.</summary>
    public float BefriendingRateMultiplier { get; set; } = 1;

    /// <summary>Also true while the cinematic for a new friend plays.</summary>
    public bool IsCorrallingHorse => IsBefriending || CorrallingHorse != null;
    /// <summary>The number of befriended horses that haven't been brought home yet.</summary>
    public int BefriendedHorses { get; private set; }

    /// <summary>The wild horse that the player follows, or has just lost; null if there is none.</summary>
    public ScoutedHorse? FollowedHorse => CorrallingHorse?.ScoutedHorseModel ?? LostHorse;

    /// <summary>The wild horse that the player has just lost.</summary>
    public ScoutedHorse? LostHorse => m_lostHorse is { State: ScoutedHorseState.Found } horse
        && Clock.Time < m_lostTime + LostHorseDuration && ScoutingManager.Instance.GetHorses().Contains(horse) ? horse : null;

    bool IsBefriending => BefriendingCinematic is { IsPlaying: true };
    Horse3DInstanceGameAI? CorrallingHorse => m_corrallingHorse ? m_corrallingHorse : null;
    bool IsCoolingDown => Clock.Time <= m_lastStateChangeTime + HorseStateChangeCooldown;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Middle;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => mode?.GetGameMode() == GameMode.Befriending
        ? GameplaySystemFlag.Init | GameplaySystemFlag.Update | GameplaySystemFlag.LateUpdate : GameplaySystemFlag.None;

    public float GetTotalCorrallingTime() => TotalCorrallingDuration * m_durationMultiplier;

    /// <summary>Returns the progress in seconds, less what was lost by distance; -1 if no horse is followed.</summary>
    public float GetElapsedCorrallingTime()
    {
        if (IsBefriending) return GetTotalCorrallingTime();
        if (CorrallingHorse is not { } horse) return -1;
        float progress = m_accumulatedActiveTime.GetValueOrDefault(horse);
        return m_horsesInCorralActiveProximity.Contains(horse) ? progress : Faded(horse, progress);
    }

    public bool IsCorrallingActive() =>
        IsBefriending || CorrallingHorse is { } horse && m_horsesInCorralActiveProximity.Contains(horse);

    public bool IsCorrallingComplete() => CorrallingHorse != null && GetElapsedCorrallingTime() >= GetTotalCorrallingTime();

    /// <summary>Returns how often the player was too far away from the followed horse; -1 if there is none.</summary>
    public int GetTimesLeftProximityArea() => CorrallingHorse != null ? m_timesLeftCorrallingProximityArea : -1;
    public Transform? GetCorrallingHorseTransform() => CorrallingHorse?.Transform;

    /// <summary>Changes the difficulty for the current horse only.</summary>
    public void SetCorrallingDifficulty(float ringSizeMultiplier, float durationMultiplier, float decayMultiplier)
    {
        SetRingSize(ringSizeMultiplier);
        (m_durationMultiplier, m_decayMultiplier) = (durationMultiplier, decayMultiplier);
    }

    public override async Task SystemInit(IGameModeContext? mode)
    {
        await base.SystemInit(mode);
        m_horseController = GameplaySystemsManager.GetSystem<MountHorseManager>()?.PlayerHorse.HorseController;
        ScoutingManager.Instance.OnHorseTransferredToRehabStall += OnHorseTransferred;
        PickupManager.OnPickupCollected += OnPickupCollected;
        CountBefriendedHorses();
        ListenToRings();
    }

    public override void UpdateSystem()
    {
        RefreshRings();
        bool isHardTurning = m_horseController is { IsReallyQuickTurning: true };
        if (isHardTurning && !m_isHardTurning) HxAnalytics.Gameplay.End.NumFastTurns++;
        m_isHardTurning = isHardTurning;
    }

    public override void LateUpdateSystem()
    {
        // While a window has paused the game, no cinematic may start: it would wait for game time to go on, and the player couldn't close
        // the window.
        if (Clock.Scale <= 0) return;
        if (CorrallingHorse is not { } horse)
        {
            // The cinematic would play behind the controls of photo mode.
            if (!PhotoModeManager.IsPhotographing) EvaluateFinding();
            EvaluateCorralling();
            return;
        }
        if (IsCorrallingActive() && !PhotoModeManager.IsPhotographing)
            m_accumulatedActiveTime[horse] = m_accumulatedActiveTime.GetValueOrDefault(horse) + Clock.Delta * BefriendingRateMultiplier;
        if (IsCorrallingComplete()) FinishCorralling(horse);
    }

    protected override void OnDestroy()
    {
        if (ScoutingManager.Exists) ScoutingManager.Instance.OnHorseTransferredToRehabStall -= OnHorseTransferred;
        PickupManager.OnPickupCollected -= OnPickupCollected;
        LeaveRings();
    }

    void EvaluateFinding()
    {
        if (IsCorrallingHorse || IsCoolingDown) return;
        foreach (var horse in m_horsesInFoundProximity)
        {
            if (!horse.IsPositionUncertain || horse.VisibilityState != ProximityVisibilityState.Visible) continue;
            Find(horse);
            return;
        }
    }

    void Find(Horse3DInstanceGameAI horse)
    {
        ScoutingManager.Instance.SetHorseFound(horse);
        s_found.All?.Invoke(horse);
        m_lastStateChangeTime = Clock.Time;
        Audio.Once(HorseFoundSfx);
        FoundCinematic?.Play(horse);
        if (!HxTutorialManager.Instance.IsFTUEComplete())
            HxTutorialManager.SendFunnelEvent(HxFunnelSteps.FunnelSteps.Corral_Start, "");
    }

    /// <summary>
    /// Starts to follow the first wild horse that came near enough. While the film for another one plays, this would befriend it at once.
    /// </summary>
    void EvaluateCorralling()
    {
        if (IsBefriending || IsCoolingDown) return;
        foreach (var horse in m_horsesInCorralVisibleProximity)
        {
            if (horse.IsPositionUncertain || horse.ScoutedHorseModel is not { State: <= ScoutedHorseState.Found }
                || horse.VisibilityState != ProximityVisibilityState.Visible) continue;
            SetCorrallingHorse(horse);
            return;
        }
    }

    void SetCorrallingHorse(Horse3DInstanceGameAI horse)
    {
        ClearCorrallingHorse(refreshCooldown: false);
        m_corrallingHorse = horse;
        m_accumulatedActiveTime.TryAdd(horse, 0);
        horse.AIController?.ChangeState(AIStateType.Corralling);
        s_started.All?.Invoke(horse);
        // While the player is close, no progress is lost.
        if (m_horsesInCorralActiveProximity.Contains(horse)) m_lastExitTime.Remove(horse);
        else m_lastExitTime[horse] = Clock.Time;
    }

    void ClearCorrallingHorse(bool refreshCooldown)
    {
        if (m_corrallingHorse is { } horse)
        {
            float followed = m_accumulatedActiveTime[horse] = GetElapsedCorrallingTime();
            (m_lostHorse, m_lostTime) = (horse && followed > LeastFollowed ? horse.ScoutedHorseModel : null, Clock.Time);
            // Also if the horse was removed from the valley.
            s_reset.All?.Invoke(horse);
        }
        m_corrallingHorse = null;
        m_timesLeftCorrallingProximityArea = 0;
        if (refreshCooldown) m_lastStateChangeTime = Clock.Time;
        SetCorrallingDifficulty(1, 1, 1);
    }

    void FinishCorralling(Horse3DInstanceGameAI horse)
    {
        horse.AIController?.ChangeState(AIStateType.FollowPlayer);
        ScoutingManager.Instance.SetHorseBefriended(horse);
        s_finished.All?.Invoke(horse);
        GrowCloserToRiddenHorse();
        CorrallingCinematic.OnCorrallingCinematicFinished += OnCinematicFinished;
        BefriendingCinematic?.Play(horse);
        if (!IsBefriending) OnCinematicFinished(CorrallingCinematicType.BefriendingHorse);
        GameState.Instance.ScoutingSession.HasSeenBefriendedHorses = false;
        ClearCorrallingHorse(refreshCooldown: true);
        m_accumulatedActiveTime.Remove(horse);
        m_lastExitTime.Remove(horse);
        CountBefriendedHorses();
        GameSaveManager.Instance.Save();
    }

    /// <summary>
    /// Befriending a horse also increases the bond of the riding horse. It is saved at once, as the game may be closed during the film.
    /// </summary>
    void GrowCloserToRiddenHorse()
    {
        if (PlayerHorseManager.Instance.GetCurrentRidingHorse() is not { } horse) return;
        m_bondBeforeFilm = horse.XPTowardsNextBondLevel;
        int xp = BondingManager.Instance.GetXPAmountFromSource(BondingActivity.Befriending);
        BondingManager.Instance.GrantBondExp(horse, xp, "Befriending", showToast: false, HxAnalytics.Gameplay.End.RidingBondXPGained);
    }

    void OnCinematicFinished(CorrallingCinematicType type)
    {
        CorrallingCinematic.OnCorrallingCinematicFinished -= OnCinematicFinished;
        if (type != CorrallingCinematicType.BefriendingHorse || !BondingManager.Exists
            || PlayerHorseManager.Instance.GetCurrentRidingHorse() is not { } horse) return;
        BondingManager.Instance.NotifyBondProgress(horse, m_bondBeforeFilm);
    }

    float Faded(Horse3DInstanceGameAI horse, float progress) => m_lastExitTime.TryGetValue(horse, out double left)
        ? MathF.Max(0, progress - (float)(Clock.Time - left) * ProgressDecayRate * m_decayMultiplier) : progress;

    void CountBefriendedHorses()
    {
        BefriendedHorses = 0;
        foreach (var horse in ScoutingManager.Instance.GetHorses())
            if (horse.State == ScoutedHorseState.Befriended) BefriendedHorses++;
    }

    void OnHorseTransferred(HorseModel horse) => CountBefriendedHorses();
    static void OnPickupCollected(PickupItem pickup, int amount, int inventoryIncrease) => HxAnalytics.Gameplay.End.NumPickUps++;
}
