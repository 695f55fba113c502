using System.Globalization;
using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;

/// <summary>The start and the end of a run.</summary>
sealed partial class TimeTrialToyManager
{
    protected override async Task StartRace(CancellationToken stop)
    {
        while (!m_trialSpawned) await Loop.NextFrame(stop);
        Prepare(m_currentTrial!);
        // The countdown waits until the loading screen and all windows are closed.
        while (FlowManager.Instance.ShowingLoadingScreen || Clock.Delta <= 0 || HxWindow.Focused is not GameScreen)
            await Loop.NextFrame(stop);
        OnTimeTrialCountdownTimerStart?.Invoke();
        await CountDown(stop);
        var trial = m_currentTrial!;
        LevelLoadingManager.Instance.LevelStart(GameMode.TimeTrials, FrameRateMonitor.TIME_TRIAL_ID, m_currentTrialDef.TimeTrialID,
            trial.Gates.Count, -1);
        Running = true;
        OnTimeTrialStart?.Invoke();
        Log.Info(LogID.TIME_TRIALS, "Starting Time Trial {0}", trial.Owner.Name);
        Rider?.SetTargetGaitIndex(Settings.StartingGait);
        TimeTrialManager.Instance.OnTimeTrialStart();
    }

    /// <summary>Resets the course and places the horse at the beginning of the line.</summary>
    void Prepare(TimeTrial trial)
    {
        m_currentRunRecord = new() { TotalCheckpoints = trial.Gates.Count };
        (m_currentGateIndex, m_elapsedTime, m_timeRemaining) = (-1, 0, m_currentTrialDef.CountdownStartTime);
        m_gateTimes.Clear();
        IsOver = CountdownTimerFrozen = m_isOffTrack = false;
        if (IsCountdown) OnTimerElapsed?.Invoke(m_timeRemaining);
        // The effect of the last gate may still be active from the previous run.
        MountHorseManager.Instance?.PlayerHorse.ToggleTimeTrialVFX(false);
        trial.SetupAllCheckpoints();
        PlaceHorse(trial.StartPosition, trial.StartDirection);
        m_pinkLine?.Owner.Active = true;
        Progress = m_pinkLine?.UpdateProgress(trial.StartPosition) ?? 0;
        OnGateCollision(forceGate: true);
    }

    protected override void OnCountdown(float secondsLeft) => OnCountdownTimerChange?.Invoke(secondsLeft);

    /// <summary>Called after the last gate, or when the time is over.</summary>
    void OnTrialFinished()
    {
        (Running, IsOver) = (false, true);
        GameHUD.Current?.ToggleTopGradient(true);
        OnTimeTrialComplete?.Invoke();
        m_currentRunRecord.EndPosition = WholePosition.Truncate(PlayerHorse?.GetCurrentPosition() ?? default);
        (m_currentRunRecord.ElapsedTime, m_currentRunRecord.RemainingTime) = ((int)(m_elapsedTime * 1000), (int)(m_timeRemaining * 1000));
        bool isBest = Score();
        if (!HxTutorialManager.Instance.IsFTUEComplete())
            HxTutorialManager.SendFunnelEvent(HxFunnelSteps.FunnelSteps.Race_Complete,
                TimeTrialManager.Instance.PrevAttemptStarsEarned.ToString(CultureInfo.InvariantCulture));
        m_routine = Run(stop => ShowResult(isBest, stop));
    }

    /// <summary>Returns true for a personal best. It is saved immediately, because a retry only gives up the reward of this run.</summary>
    bool Score()
    {
        var trials = TimeTrialManager.Instance;
        bool isBest = SaveBestTime();
        CountdownTimerFrozen = false;
        if (IsCountdown) trials.OnTimeTrialCompleteCountdown(TrialPercentCompleted, m_timeRemaining, m_currentRunRecord);
        else if (IsTargetTime) trials.OnTimeTrialCompleteTargetTime(m_elapsedTime, m_currentRunRecord);
        return isBest;
    }

    async Task ShowResult(bool isBest, CancellationToken stop)
    {
        await EndRide(stop);
        int passed = m_currentGateIndex;
        m_currentGateIndex = -1;
        // Gates that weren't reached would stay in the valley, where the yard's camera sees them.
        m_currentTrial!.SetupAllCheckpoints();
        m_pinkLine?.Owner.Active = false;
        FlowManager.Instance.ReliableTriggerWithContext("TimeTrialResultsScreen",
            new TimeTrialResultsScreen.ContextData(CurrentTrialType, m_elapsedTime, passed, m_currentTrial!.Gates.Count, m_timeRemaining,
                isBest), true, HxFlowManager.TRANSITION_LOADING_SCREEN);
    }
}
