using Quorvik.TreeFlowManager;

/// <summary>Controls a time trial, from the countdown to the result.</summary>
sealed partial class TimeTrialToyManager : AGameplaySystem, IScriptedRace
{
    readonly TimeTrialSpawner m_spawner = new();
    readonly List<float> m_gateTimes = [];
    TimeTrialDef m_currentTrialDef = new();
    TimeTrial? m_currentTrial;
    PinkLine? m_pinkLine;
    /// <summary>For each gate, the index of the nearest point of the guide line.</summary>
    int[] m_gateCapIndices = [];
    TimeTrialsModel.TimeTrialResultModel m_currentTrialResultModel = new();
    TimeTrialManager.TimeTrialRecord m_currentRunRecord = new();
    Routine? m_routine;
    int m_currentGateIndex = -1;
    float m_timeRemaining, m_elapsedTime;
    bool m_isOffTrack, m_isBesideGate, m_trialSpawned, m_active, m_isHardTurning;

    public event Action? OnTimeTrialLoaded;
    public event Action? OnTimeTrialCountdownTimerStart;
    /// <summary>The argument is the number of seconds until the start.</summary>
    public event Action<float>? OnCountdownTimerChange;
    /// <summary>Raised at the end of the countdown.</summary>
    public event Action? OnTimeTrialStart;
    /// <summary>Raised in each frame. The argument is the remaining time in seconds, or the elapsed time for a target time.</summary>
    public event Action<float>? OnTimerElapsed;
    /// <summary>Raised at the finish, or when the time is over.</summary>
    public event Action? OnTimeTrialComplete;
    /// <summary>
    /// The argument is the time in seconds that a gate has added, or by which it was reached earlier than in the best run.
    /// </summary>
    public event Action<float>? OnFasterGateTime;
    public event Action<bool>? OnOffTrackChanged;
    public event Action? OnTimeTrialRestarted;

    /// <summary>The argument is the number of passed gates; 0 when a run is prepared.</summary>
    public static event Action<int>? OnGateCleared;

    /// <summary>Width of the guide line in metres.</summary>
    public float TrialLineWidth { get; init; } = 0.3f;
    /// <summary>Delay between the end of a run and its result, in seconds of real time.</summary>
    public float DelayBeforeResultsSeconds { get; init; } = 2.5f;

    public TimeTrialManager.TimeTrialTypes CurrentTrialType { get; private set; } = TimeTrialManager.TimeTrialTypes.UNKNOWN;
    public TimeTrial? CurrentTrial => m_currentTrial;
    /// <summary>Whether the time is running.</summary>
    public bool TrialRunning { get; private set; }
    /// <summary>True when the run has ended and its result is about to be shown.</summary>
    public bool IsOver { get; private set; }
    /// <summary>The share of passed gates.</summary>
    public float TrialPercentCompleted { get; private set; }
    /// <summary>Stops the countdown while it is true.</summary>
    public bool CountdownTimerFrozen { get; set; }

    public float ElapsedTime => m_elapsedTime;
    public float TimeRemaining => m_timeRemaining;
    /// <summary>The time at each gate in seconds.</summary>
    public IReadOnlyList<float> GateTimes => m_gateTimes;

    bool IsCountdown => CurrentTrialType == TimeTrialManager.TimeTrialTypes.Countdown;
    bool IsTargetTime => CurrentTrialType == TimeTrialManager.TimeTrialTypes.TargetTime;

    static GameHorseController? PlayerHorse => MountHorseManager.Instance?.PlayerHorse.HorseController;
    static PlayerGameHorseController? Rider => GameplaySystemsManager.GetSystem<PlayerGameHorseController>();
    static TimeTrialSettings Settings => BalancingSettings.Instance.TimeTrial;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Middle;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => mode?.GetGameMode() == GameMode.TimeTrials
        ? GameplaySystemFlag.Init | GameplaySystemFlag.Update : GameplaySystemFlag.None;

    public override async Task SystemInit(IGameModeContext? mode)
    {
        await base.SystemInit(mode);
        TrialRunning = false;
        m_active = mode?.GetGameMode() == GameMode.TimeTrials;
        if (!m_active) return;
        (m_currentTrialDef, CurrentTrialType) = (TimeTrialManager.Instance.CurrentTrialDef, TimeTrialManager.Instance.CurrentTrialType);
        m_currentTrialResultModel = GameState.Instance.TimeTrialsModel.GetTimeTrial(m_currentTrialDef.TimeTrialID);
        await LoadTimeTrial();
    }

    public override void OnLevelFinishedLoading()
    {
        base.OnLevelFinishedLoading();
        if (!m_active) return;
        if (m_currentTrial == null) ShowCourseMissing().Forget();
        else Begin();
    }

    public override void UpdateSystem()
    {
        if (!TrialRunning || PlayerHorse is not { } horse) return;
        if (m_pinkLine != null) Progress = m_pinkLine.UpdateProgress(horse.GetCurrentPosition());
        LookForMissedGate(horse.GetCurrentPosition());
        m_elapsedTime += Clock.Delta;
        if (IsCountdown) CountDown();
        else if (IsTargetTime) CountUp(horse.GetCurrentPosition());
        if (horse.IsReallyQuickTurning && !m_isHardTurning) m_currentRunRecord.NumFastTurns++;
        m_isHardTurning = horse.IsReallyQuickTurning;
    }

    /// <summary>Ends the run without a result.</summary>
    public void QuitTimeTrial()
    {
        m_routine?.Stop();
        m_currentTrial?.SetupAllCheckpoints();
        TrialRunning = CountdownTimerFrozen = false;
    }

    /// <summary>Starts again with all gates and the horse's full stamina; the valley stays loaded.</summary>
    public async Task RetryTimeTrial()
    {
        QuitTimeTrial();
        OnTimeTrialRestarted?.Invoke();
        PlayerHorse?.ModifyStaminaPercentage(1, 0, resetExhaustion: true);
        await LoadTimeTrial();
        GameplaySystemsManager.GetSystem<GameManager>()?.ReturnToGame();
        if (m_currentTrial != null) Begin();
    }

    /// <summary>Returns true for a personal best.</summary>
    public bool SaveBestTime()
    {
        var best = m_currentTrialResultModel;
        return IsCountdown && best.CountDownResultsModel.TryUpdateBestTimeRemaining(TrialPercentCompleted, m_timeRemaining, m_elapsedTime)
            || IsTargetTime && best.TargetTimeModel.TryUpdateBestTime(m_elapsedTime, m_gateTimes);
    }

    protected override void OnCreate() => HorseCollisionHandler.OnRaceColliderStart += OnCollision;

    async Task LoadTimeTrial()
    {
        m_trialSpawned = false;
        m_currentTrial = await m_spawner.LoadAssetBundleCourse(m_currentTrialDef.TimeTrialID, Transform);
        m_pinkLine = m_currentTrial?.Owner.GetBelow<PinkLine>();
        if (m_pinkLine != null && m_currentTrial!.Gates.Count > 0)
        {
            m_gateCapIndices = ComputeGateCapIndices(m_currentTrial, m_pinkLine);
            m_pinkLine.SetProgressFreezeCap(m_gateCapIndices[0]);
        }
        m_trialSpawned = true;
        OnTimeTrialLoaded?.Invoke();
    }

    static int[] ComputeGateCapIndices(TimeTrial trial, PinkLine line) => [.. trial.Gates.Select(gate =>
        line.GetProgressPointIndexAtDistance(trial.Spline.GetNearestPoint(Vector3.Transform(gate.Transform.Position,
            trial.SplineContainer.ToLocal), out _)
            * line.TotalLength))];

    void CountDown()
    {
        if (!CountdownTimerFrozen) m_timeRemaining = MathF.Max(m_timeRemaining - Clock.Delta, 0);
        OnTimerElapsed?.Invoke(m_timeRemaining);
        if (m_timeRemaining <= 0) OnTrialFinished();
    }

    void CountUp(Vector3 horse)
    {
        OnTimerElapsed?.Invoke(m_elapsedTime);
        if (m_pinkLine == null) return;
        bool isOff = m_pinkLine.IsOffPath(horse, Settings.OffCourseDistance);
        if (isOff == m_isOffTrack) return;
        m_isOffTrack = isOff;
        OnOffTrackChanged?.Invoke(isOff);
    }

    /// <summary>The start hasn't cost anything yet.</summary>
    static async Task ShowCourseMissing()
    {
        await Loop.Until(static () => !FlowManager.Instance.IsTransitioning);
        GameplaySystemsManager.GetSystem<GameManager>()?.ExitOutOfGame();
        await GenericMessagePopup.Instance.ShowMessage(new() { HeaderKey = "trials.missing.title", MessageKey = "trials.missing.body" });
        HxDeepLinkManager.Instance.PerformDeepLink("TimeTrialSelectScreen");
    }

    [AtStart]
    static void Reset() => OnGateCleared = null;
}
