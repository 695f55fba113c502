using Quorvik.TreeFlowManager;
using static ScoutingSessionModel;

/// <summary>
/// Lets the player win a wild horse's trust: he sees her, stays beside her while she runs, and at last she comes along. Away from her, what
/// was won fades slowly.
/// </summary>
sealed partial class CorrallingManager : AGameplaySystem
{
    /// <summary>Seconds of riding beside each horse that was ever followed on this ride.</summary>
    readonly Dictionary<Horse3DInstanceGameAI, float> m_accumulatedActiveTime = [];
    readonly Dictionary<Horse3DInstanceGameAI, double> m_lastExitTime = [];
    Horse3DInstanceGameAI? m_corrallingHorse;
    double m_lastStateChangeTime;
    /// <summary>Of the ridden horse, when the last friend was made.</summary>
    int m_bondBeforeFilm;
    float m_durationMultiplier = 1, m_decayMultiplier = 1;
    int m_timesLeftCorrallingProximityArea;
    GameHorseController? m_horseController;
    bool m_isHardTurning;

    /// <summary>A wild horse that was somewhere in its circle has been seen.</summary>
    public static event Action<Horse3DInstanceGameAI>? OnHorseFoundEvent;
    /// <summary>The player has ridden into the circle of a horse that nobody has seen yet.</summary>
    public static event Action<ScoutedHorse>? OnHorseNearbyEvent;
    /// <summary>The horse that the player rides beside from now on.</summary>
    public static event Action<Horse3DInstanceGameAI>? OnHorseCorrallingStartedEvent;
    /// <summary>She is left behind, or has become a friend.</summary>
    public static event Action<Horse3DInstanceGameAI>? OnHorseCorrallingResetEvent;
    /// <summary>She has become a friend.</summary>
    public static event Action<Horse3DInstanceGameAI>? OnHorseCorrallingFinishedEvent;
    /// <summary>The player is near enough for her to grow used to him.</summary>
    public static event Action<Horse3DInstanceGameAI>? OnHorseCorrallingActiveEvent;
    public static event Action<Horse3DInstanceGameAI>? OnHorseCorrallingInactiveEvent;

    /// <summary>Seconds beside her until she is a friend.</summary>
    public float TotalCorrallingDuration { get; init; } = 22;
    /// <summary>Seconds lost in each second away from her.</summary>
    public float ProgressDecayRate { get; init; } = 0.25f;
    /// <summary>Seconds after a find or a new friend in which nothing else begins.</summary>
    public float HorseStateChangeCooldown { get; init; } = 3.5f;
    public CorrallingCinematic? FoundCinematic { get; init; }
    public CorrallingCinematic? BefriendingCinematic { get; init; }
    public SoundEvent? HorseFoundSfx { get; init; }
    public SoundEvent? NearbyHorseSfx { get; init; }

    /// <summary>Seconds won in each second beside her.</summary>
    public float BefriendingRateMultiplier { get; set; } = 1;

    /// <summary>Also while the film of a new friend plays.</summary>
    public bool IsCorrallingHorse => IsBefriending || CorrallingHorse != null;
    /// <summary>Wild horses that trust the player and have not come home yet.</summary>
    public int BefriendedHorses { get; private set; }

    static bool IsPhotographing => GameplaySystemsManager.GetSystem<PhotoModeManager>() is { IsOpen: true };
    bool IsBefriending => BefriendingCinematic is { IsPlaying: true };
    Horse3DInstanceGameAI? CorrallingHorse => m_corrallingHorse ? m_corrallingHorse : null;
    bool IsCoolingDown => Clock.Time <= m_lastStateChangeTime + HorseStateChangeCooldown;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Middle;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => mode?.GetGameMode() == GameMode.Befriending
        ? GameplaySystemFlag.Init | GameplaySystemFlag.Update | GameplaySystemFlag.LateUpdate : GameplaySystemFlag.None;

    public float GetTotalCorrallingTime() => TotalCorrallingDuration * m_durationMultiplier;

    /// <summary>Seconds, with what has faded since; -1 without a horse.</summary>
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

    /// <summary>How often the rider has lost her on the way; -1 without a horse.</summary>
    public int GetTimesLeftProximityArea() => CorrallingHorse != null ? m_timesLeftCorrallingProximityArea : -1;
    public Transform? GetCorrallingHorseTransform() => CorrallingHorse?.Transform;

    /// <summary>For the horse that is being won, and no other.</summary>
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
        // A film that began behind a note would wait for time to go on, and nobody could put the note away.
        if (Clock.Scale <= 0) return;
        if (CorrallingHorse is not { } horse)
        {
            // Its film would play behind the controls of photo mode.
            if (!IsPhotographing) EvaluateFinding();
            EvaluateCorralling();
            return;
        }
        if (IsCorrallingActive() && !IsPhotographing)
            m_accumulatedActiveTime[horse] = m_accumulatedActiveTime.GetValueOrDefault(horse) + Clock.Delta * BefriendingRateMultiplier;
        if (IsCorrallingComplete()) FinishCorralling(horse);
    }

    protected override void OnDestroy()
    {
        if (ScoutingManager.Exists) ScoutingManager.Instance.OnHorseTransferredToRehabStall -= OnHorseTransferred;
        PickupManager.OnPickupCollected -= OnPickupCollected;
        CorrallingCinematic.OnCorrallingCinematicFinished -= OnCinematicFinished;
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
        OnHorseFoundEvent?.Invoke(horse);
        m_lastStateChangeTime = Clock.Time;
        Audio.Once(HorseFoundSfx);
        FoundCinematic?.Play(horse);
        if (!HxTutorialManager.Instance.IsFTUEComplete())
            HxTutorialManager.SendFunnelEvent(HxFunnelSteps.FunnelSteps.Corral_Start, "");
    }

    /// <summary>One friend at a time: while her film plays, nobody else is followed.</summary>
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
        OnHorseCorrallingStartedEvent?.Invoke(horse);
        // Whoever is near again has nothing to make up for.
        if (m_horsesInCorralActiveProximity.Contains(horse)) m_lastExitTime.Remove(horse);
        else m_lastExitTime[horse] = Clock.Time;
    }

    void ClearCorrallingHorse(bool refreshCooldown)
    {
        if (m_corrallingHorse is { } horse)
        {
            m_accumulatedActiveTime[horse] = GetElapsedCorrallingTime();
            // Also when she has left the valley.
            OnHorseCorrallingResetEvent?.Invoke(horse);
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
        OnHorseCorrallingFinishedEvent?.Invoke(horse);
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

    /// <summary>Who has made a friend has also grown closer to the ridden horse. It is saved at once: the game may end in the film.</summary>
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
        BondingManager.Instance.TellGrowth(horse, m_bondBeforeFilm);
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

    [AtStart]
    static void Reset()
    {
        OnHorseFoundEvent = OnHorseCorrallingStartedEvent = OnHorseCorrallingResetEvent = OnHorseCorrallingFinishedEvent =
            OnHorseCorrallingActiveEvent = OnHorseCorrallingInactiveEvent = null;
        OnHorseNearbyEvent = null;
    }
}
