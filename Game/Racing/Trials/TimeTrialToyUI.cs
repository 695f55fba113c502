/*
 * Builds the on-screen display of a time trial and keeps it in step with the ride. Build creates
 * the component, whose constructor makes the labels and panels, and Parts places them in one box
 * that is added to the ride. OnCreate then subscribes the handlers to the trial manager, whose
 * events push the time, gates, added time and the end of the run into them; only the frozen sign
 * is polled, in OnUpdate. InitializeUI resets what an earlier run may have left and has to run
 * once a trial is loaded.
 */
using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The HUD of a time trial: the time, the number of passed gates, and added time.</summary>
sealed class TimeTrialToyUI : Component
{
    const string COURSE_COMPLETE_STRING = "time_trial.course_completed", COURSE_FAILED_STRING = "time_trial.course_failed";

    readonly TimeTrialDataComposite m_timeTrialDataComposite = new();
    readonly CourseCountdown m_countdown;
    readonly LocaliseSmartText m_gateCounterText, m_fasterGateTimeText, m_courseCompleteText;
    readonly RaceClock m_timerText;
    readonly Box m_returnToCheckpointWarning, m_fasterGateTimeUI, m_frozenUI, m_courseCompleteUI;
    readonly Box m_exitButton, m_leaveButton, m_challengeUI;
    /// <summary>
    /// The display of added time that was started last, kept so that a newer gain or a newly loaded
    /// course can stop it before it acts on the shared panel again.
    /// </summary>
    Routine? m_fasterGateTimeRoutine;

    /// <summary>The time turns red when fewer seconds than this are left.</summary>
    public float WarningColorChangeTime { get; init; } = 5;
    /// <summary>How long added time is shown, in seconds of real time.</summary>
    public float FasterGateTimeDisplayDuration { get; init; } = 2;
    public required TimeTrialToyManager Trial { get; init; }

    public static void Build(RideParts ride, TimeTrialToyManager trial) =>
        ride.Places.TimeTrial.Add(new TimeTrialToyUI { Trial = trial }.Parts());

    /// <summary>
    /// Runs before the object initialiser sets Trial, so nothing in here may read it. The numbers
    /// given to the counter and the added time only fill the labels until UpdateGateCounter and
    /// OnFasterGateTime replace them.
    /// </summary>
    TimeTrialToyUI()
    {
        var counter = Ui.Label(Words.Of("barrels.counter", 0, 8), TextSize.Heading, colour: Palette.Cream);
        m_gateCounterText = counter.Get<LocaliseSmartText>()!;
        var clock = RaceClock.Build(out m_timerText);
        var gained = Ui.Label(Words.Of("time_trial.time_gained", 5), TextSize.Heading, colour: Palette.Cream);
        m_fasterGateTimeText = gained.Get<LocaliseSmartText>()!;
        m_fasterGateTimeUI = RaceFlash.Build("Gained", "good", "stopwatch", gained);
        m_frozenUI = RaceFlash.Build("Frozen", "good", "stopwatch",
            Ui.Label(Words.Of("trials.frozen"), TextSize.Heading, colour: Palette.Cream));
        m_returnToCheckpointWarning = RaceFlash.Missed("trials.missed");
        var done = Ui.Heading(Words.Of(COURSE_COMPLETE_STRING, ""), TextSize.Figure, Palette.Cream);
        m_courseCompleteText = done.Get<LocaliseSmartText>()!;
        // Starts inactive because the animator plays whenever the box is enabled: switching it on
        // in OnTimeTrialComplete is what triggers the pop-in.
        m_courseCompleteUI = new("Done", Pin.At(Align.Centre, 0, 0, 0, 120), active: false)
        {
            new SizeFitter(), new Row(), Ui.Ribbon(done),
            new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.PopIn() },
        };
        m_exitButton = RaceHud.PauseButton(PauseTimeTrial);
        m_leaveButton = RideMenuButtons.Button("leave", Leave, "Leave");
        m_challengeUI = NPCChallengerStarGoalUI.BuildReminder();
        Figures = new("Figures", Pin.At(Align.Top, 0, 0, 0, -Gap.Base))
        {
            new SizeFitter(), new Column { Spacing = Gap.Hair, Alignment = Align.Top },
            RaceHud.Plate("flag", counter, clock, TrialCards.Name(TextSize.Small, Palette.CreamSoft)),
            m_challengeUI, m_fasterGateTimeUI, m_frozenUI, m_returnToCheckpointWarning,
        };
        Countdown = CourseCountdown.Build(out m_countdown);
    }

    Box Figures { get; }
    Box Countdown { get; }

    /// <summary>Only visible in time trials. The controls are hidden until the start.</summary>
    public void SetUIStateForGameMode(GameMode mode)
    {
        Owner.Active = mode == GameMode.TimeTrials;
        // OnTimeTrialStart brings the controls back with a tween.
        if (Owner.Active) GameHUD.Current?.ControlsHUD.SetOpacity(0);
    }

    public static void PauseTimeTrial() => TimeTrialPausePopup.Launch();

    /// <summary>Asks for confirmation before leaving, unless the pause menu has just opened.</summary>
    public void Leave()
    {
        // Does nothing during a screen transition, after the end of the trial, or while a window
        // other than the game screen has the focus.
        if (FlowManager.Instance.IsTransitioning || Trial.IsOver || HxWindow.Focused is not GameScreen) return;
        GameplaySystemsManager.GetSystem<GameManager>()?.PauseGame(true);
        QuitToyPopup.Launch();
    }

    /// <summary>Called when the course is loaded.</summary>
    public void InitializeUI()
    {
        UpdateGateCounter(0);
        UpdateTimer(0);
        // Stopped before the panel is hidden, so that a gain from the previous run can't go on
        // driving it in the new one.
        m_fasterGateTimeRoutine?.Stop();
        m_fasterGateTimeUI.Active = m_courseCompleteUI.Active = false;
        // In a challenge the leave button gives way to the reminder of the goal; the pause button
        // is shown in both cases.
        bool isChallenge = TimeTrialManager.Instance.Challenge != null;
        (m_exitButton.Active, m_leaveButton.Active, m_challengeUI.Active) = (true, !isChallenge, isChallenge);
        m_timeTrialDataComposite.Show(TimeTrialManager.Instance.CurrentTrialDef);
    }

    /// <summary>
    /// Passing a gate also clears the warning about a missed one. Without a current trial the total
    /// is shown as 0.
    /// </summary>
    public void UpdateGateCounter(int passed)
    {
        m_gateCounterText.UpdateParameters(passed, Trial.CurrentTrial?.Gates.Count ?? 0);
        SetReturnToCheckpointWarning(false);
    }

    public void UpdateTimer(float seconds)
    {
        m_timerText.Show(seconds);
        // Only a countdown changes colour. The panel for added time takes precedence: with a limit
        // of 5, 3 seconds left is BrassLight while the panel is up and Carrot once it has gone,
        // and exactly 5 is still Cream.
        if (Trial.CurrentTrialType == TimeTrialManager.TimeTrialTypes.Countdown)
            m_timerText.Colour = m_fasterGateTimeUI.Active ? Palette.BrassLight
                : seconds < WarningColorChangeTime ? Palette.Carrot : Palette.Cream;
    }

    public void SetReturnToCheckpointWarning(bool on) => m_returnToCheckpointWarning.Active = on;

    public void StartCountdownTimer() => m_countdown.Begin(BalancingSettings.Instance.TimeTrial.CountdownTime);
    public void OnTimeTrialStart() => GameHUD.Current?.ControlsHUD.TweenOpacity();

    public void OnFasterGateTime(float seconds)
    {
        if (Trial.CurrentTrialType == TimeTrialManager.TimeTrialTypes.Countdown)
            m_fasterGateTimeText.SetText(TimeUtils.GetTimeTrialTimeGainedFormattedString(seconds));
        else if (Trial.CurrentTrialType == TimeTrialManager.TimeTrialTypes.TargetTime)
            m_fasterGateTimeText.SetText(TimeUtils.GetTimeTrialFasterGateTimeFormattedString(seconds));
        else return;
        // Without this, the older display could hide the panel before the newer gain has had its
        // full time.
        m_fasterGateTimeRoutine?.Stop();
        m_fasterGateTimeRoutine = Run(stop =>
            RaceHud.ShowFor(m_fasterGateTimeUI, FasterGateTimeDisplayDuration, TimeKind.Real, stop));
    }

    public void OnTimeTrialComplete()
    {
        m_exitButton.Active = m_leaveButton.Active = false;
        GameHUD.Current?.ControlsHUD.SetOpacity(0);
        // The limit lies just below 1 so that a rounding error in the float doesn't turn a full
        // run into a failed one; 0.875, for example, gives the failed text. The text is set before
        // the box is enabled, so the animation starts with the right words.
        m_courseCompleteText.SetText(Words.Of(Trial.TrialPercentCompleted > 0.999f ? COURSE_COMPLETE_STRING : COURSE_FAILED_STRING,
            HxStringHelpers.GetTimeTrialName(TimeTrialManager.Instance.CurrentTrialDef.TimeTrialID, translated: true)));
        m_courseCompleteUI.Active = true;
    }

    protected override void OnCreate()
    {
        Trial.OnTimeTrialCountdownTimerStart += StartCountdownTimer;
        Trial.OnTimeTrialStart += OnTimeTrialStart;
        Trial.OnTimerElapsed += UpdateTimer;
        Trial.OnOffTrackChanged += SetReturnToCheckpointWarning;
        Trial.OnTimeTrialComplete += OnTimeTrialComplete;
        Trial.OnFasterGateTime += OnFasterGateTime;
        Trial.OnTimeTrialLoaded += InitializeUI;
        TimeTrialToyManager.OnGateCleared += UpdateGateCounter;
        // The trial may have been loaded before these subscriptions, in which case its loaded
        // event has been missed and the set-up is done here.
        if (Trial.CurrentTrial != null) InitializeUI();
    }

    protected override void OnUpdate() => m_frozenUI.Active = Trial.CountdownTimerFrozen;

    Box Parts() => new("Time trial")
    {
        this, m_timeTrialDataComposite, Figures, m_courseCompleteUI, RaceHud.Exit(m_leaveButton, m_exitButton), Countdown,
    };
}
