using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;

/// <summary>Runs a barrel race: from the countdown through the gate and around the barrels to the result.</summary>
sealed partial class BarrelRacingToyManager : AGameplaySystem, IScriptedRace
{
    const float MAX_TIME_SECONDS = 180;

    static int s_currentBarrelIndex = -1;
    static bool s_hasEnteredCurrentBarrel;

    readonly BarrelRaceSpawner m_spawner = new();
    BarrelRaceDef m_currentDef = new();
    BarrelRace? m_currentBarrelRace;
    BarrelRacingManager.BarrelRacingRecord m_currentRecord = new();
    Routine? m_routine;
    int m_barrelsCompletedInTime = -1;
    float m_elapsedTime;
    bool m_running, m_timerStarted, m_active, m_isHardTurning, m_isHorsePrepared;

    public delegate void BarrelRaceTargetChangedHandler(int barrelIndex, bool enteredCurrentBarrel);
    public delegate void SecondaryIndicatorCollectedHandler(int barrelIndex, BarrelRaceSecondaryIndicator pickup);
    public delegate void BarrelKnockedHandler(float penaltySeconds);

    public event Action? OnBarrelRaceLoaded;
    /// <summary>The horse may go.</summary>
    public event Action? OnBarrelRaceStart;
    public event Action? OnBarrelRaceCountdownTimerStart;
    /// <summary>She has crossed the start.</summary>
    public event Action? OnBarrelRaceTimerStart;
    /// <summary>The rider has passed beside the ring that is due, or beside the finish.</summary>
    public event Action<bool>? OnRingMissed;
    /// <summary>Once a frame while the clock runs, in seconds.</summary>
    public event Action<float>? OnBarrelRaceTimeElapsed;

    /// <summary>A ring was ridden through: which barrel comes now, and whether the horse is on the way round it.</summary>
    public static event BarrelRaceTargetChangedHandler? OnBarrelRaceTargetChanged;
    public static event SecondaryIndicatorCollectedHandler? OnBarrelRaceSecondaryIndicatorCollected;
    public static event BarrelKnockedHandler? OnBarrelRaceBarrelKnocked;

    /// <summary>The barrel that is ridden around; -1 outside a run.</summary>
    public static int CurrentBarrelIndex => s_currentBarrelIndex;
    public static bool HasEnteredCurrentBarrel => s_hasEnteredCurrentBarrel;

    /// <summary>Real seconds between the end of a run and its result.</summary>
    public float DelayBeforeResultsSeconds { get; init; } = 2.5f;

    public BarrelRace? CurrentBarrelRace => m_currentBarrelRace;
    public bool Running => m_running;
    /// <summary>The run has ended, at the finish or by the clock.</summary>
    public bool CompletedCourse { get; private set; }
    /// <summary>Gates and rings so far.</summary>
    public int CheckpointIndex { get; private set; }
    /// <summary>Seconds on the clock, with what knocked barrels have cost.</summary>
    public float ElapsedTime => m_elapsedTime;
    /// <summary>Metres along the guide line.</summary>
    public float Progress { get; private set; }
    public int Knocks => m_currentRecord.NumBarrelFails;
    public GameHorseController? PlayerHorse => MountHorseManager.Instance?.PlayerHorse.HorseController;

    static PlayerGameHorseController? Rider => GameplaySystemsManager.GetSystem<PlayerGameHorseController>();
    static BarrelRacingSettings Settings => BalancingSettings.Instance.BarrelRacing;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Middle;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => mode?.GetGameMode() == GameMode.BarrelRacing
        ? GameplaySystemFlag.Init | GameplaySystemFlag.Update : GameplaySystemFlag.None;

    public override async Task SystemInit(IGameModeContext? mode)
    {
        await base.SystemInit(mode);
        m_running = false;
        m_active = mode?.GetGameMode() == GameMode.BarrelRacing;
        if (!m_active) return;
        m_currentDef = BarrelRacingManager.Instance.CurrentCourseData.Definition;
        await LoadBarrelRace();
    }

    public override void OnLevelFinishedLoading()
    {
        if (!m_active) return;
        if (m_currentBarrelRace == null) SayThatCourseIsMissing().Forget();
        else Begin();
    }

    public override void UpdateSystem()
    {
        if (!m_running || m_currentBarrelRace == null || PlayerHorse is not { } horse) return;
        if (m_timerStarted)
        {
            m_elapsedTime += Clock.Delta;
            OnBarrelRaceTimeElapsed?.Invoke(m_elapsedTime);
        }
        if (m_elapsedTime >= MAX_TIME_SECONDS)
        {
            EndCourse();
            return;
        }
        Progress = m_currentBarrelRace.UpdatePinkLinePlayerProgress(horse.GetCurrentPosition());
        LookForMissedRing(m_currentBarrelRace, horse.GetCurrentPosition());
        if (!BarrelRacingManager.Instance.IsLearned && HasLeft(m_currentBarrelRace, horse.GetCurrentPosition()))
        {
            ToastsOverlay.Instance.Show(new("barrel", Words.Of("barrels.astray")));
            RetryBarrelRace().Forget();
            return;
        }
        if (horse.IsReallyQuickTurning && !m_isHardTurning) m_currentRecord.NumFastTurns++;
        m_isHardTurning = horse.IsReallyQuickTurning;
    }

    /// <summary>Leaves the run without a result.</summary>
    public void QuitBarrelRacing()
    {
        m_routine?.Stop();
        NoteEnd();
        m_running = false;
        s_currentBarrelIndex = -1;
        BarrelRacingManager.Instance.OnBarrelRaceQuit(m_currentRecord);
    }

    /// <summary>From the beginning, on the same ground and with a rested horse.</summary>
    public async Task RetryBarrelRace()
    {
        m_routine?.Stop();
        m_running = false;
        BarrelRacingManager.Instance.Restart();
        PlayerHorse?.ModifyStaminaPercentage(1, 0, resetExhaustion: true);
        await LoadBarrelRace();
        GameplaySystemsManager.GetSystem<GameManager>()?.ReturnToGame();
        if (m_currentBarrelRace != null) Begin();
    }

    protected override void OnCreate() => HorseCollisionHandler.OnRaceColliderStart += OnCollision;

    async Task LoadBarrelRace()
    {
        m_currentBarrelRace = await m_spawner.LoadAssetBundleCourse(m_currentDef.BarrelRacingID, Transform);
        if (m_currentBarrelRace == null) return;
        if (m_currentBarrelRace.BarrelCount != m_currentDef.TotalBarrels)
            Log.Error(LogID.BARREL_RACING, "Barrel Race prefab for id {0} has incorrect barrel count. Balancing = {1}, Prefab = {2}",
                m_currentDef.BarrelRacingID, m_currentDef.TotalBarrels, m_currentBarrelRace.BarrelCount);
        OnBarrelRaceLoaded?.Invoke();
    }

    /// <summary>Nothing was paid for it yet.</summary>
    static async Task SayThatCourseIsMissing()
    {
        await Loop.Until(static () => !FlowManager.Instance.IsTransitioning);
        GameplaySystemsManager.GetSystem<GameManager>()?.ExitOutOfGame();
        BarrelRacingManager.Instance.OnBarrelRaceQuit(new());
        await GenericMessagePopup.Instance.ShowMessage(new() { HeaderKey = "barrels.missing.title", MessageKey = "barrels.missing.body" });
        HxDeepLinkManager.Instance.PerformDeepLink("BarrelRacingSelectScreen");
    }

    [AtStart]
    static void Reset()
    {
        (s_currentBarrelIndex, s_hasEnteredCurrentBarrel) = (-1, false);
        OnBarrelRaceTargetChanged = null;
        OnBarrelRaceSecondaryIndicatorCollected = null;
        OnBarrelRaceBarrelKnocked = null;
    }
}
