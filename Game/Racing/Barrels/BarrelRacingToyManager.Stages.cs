using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;

/// <summary>The start and the end of a run.</summary>
sealed partial class BarrelRacingToyManager
{
    protected override async Task StartRace(CancellationToken stop)
    {
        Prepare();
        // The countdown waits until the loading screen and tutorial texts are closed.
        using (new DisableInputActionMapsScope())
        {
            double latest = Clock.Now + LongestWaitForLesson;
            while (FlowManager.Instance.ShowingLoadingScreen || BarrelRacingManager.DelayCountdownFlag || Clock.Delta <= 0
                || Clock.Now < latest && IsLessonComing)
                await Loop.NextFrame(stop);
        }
        OnBarrelRaceCountdownTimerStart?.Invoke();
        await CountDown(stop);
        GameHUD.Current?.ControlsHUD.TweenOpacity();
        var race = m_currentBarrelRace!;
        // Both gates, and two rings for each barrel.
        int checkpoints = 2 + 2 * race.BarrelCount;
        LevelLoadingManager.Instance.LevelStart(GameMode.BarrelRacing, FrameRateMonitor.BARREL_RACING_ID, m_currentDef.BarrelRacingID,
            checkpoints, m_currentDef.IsSubscriberOnly ? 1 : 0, race.GetStartPosition().Position);
        Running = true;
        OnBarrelRaceStart?.Invoke();
        Log.Info(LogID.BARREL_RACING, "Starting Barrel Race {0}", race.Owner.Name);
        Rider?.SetTargetGaitIndex(BarrelSettings.StartingGait);
        BarrelRacingManager.Instance.OnBarrelRaceStart();
    }

    /// <summary>
    /// The tutorial of the first race starts a few frames after the race was loaded, and only then delays the countdown. This tells that it
    /// is about to start, also after a restart.
    /// </summary>
    bool IsLessonComing
    {
        get
        {
            var lessons = HxTutorialManager.Instance;
            return m_currentDef.BarrelRacingID == BarrelLessons.FirstCourse
                && lessons.IsTutorialCompleted(BarrelLessons.IntroTalk)
                && !lessons.IsTutorialCompleted(BarrelRacingManager.FTUE_COURSE_ONE_ID)
                && TutorialManager.Instance.ActiveTutorial != BarrelRacingManager.FTUE_COURSE_ONE_ID;
        }
    }

    const float LongestWaitForLesson = 5;

    /// <summary>Resets the course and places the horse in front of the gate.</summary>
    void Prepare()
    {
        var race = m_currentBarrelRace!;
        m_currentRecord = new();
        race.SetupForRace();
        (m_elapsedTime, m_timerStarted, CompletedCourse, Misses) = (0, false, false, 0);
        (s_currentBarrelIndex, s_hasEnteredCurrentBarrel, CheckpointIndex, m_barrelsCompletedInTime) = (0, false, 0, 0);
        race.TargetChanged(0, false);
        if (!m_isHorsePrepared && PlayerHorse is { } horse) PrepareHorse(horse);
        var start = race.GetStartPosition();
        PlaceHorse(start.Position, start.Forward);
        Progress = race.UpdatePinkLinePlayerProgress(start.Position);
    }

    /// <summary>These changes last until the horse is destroyed at the end of the ride.</summary>
    void PrepareHorse(GameHorseController horse)
    {
        m_isHorsePrepared = true;
        horse.MultiplyStaminaRefillRate(BarrelSettings.StaminaRegenMod);
        horse.MultiplyStaminaDrainWhileSprintingOnTerrain(BarrelSettings.SprintDrainRateMod, true, true, true);
        horse.MultiplyStaminaDrainWhileQuickTurningOnTerrain(BarrelSettings.QuickTurnDrainRateMod, true, true, true);
    }

    void EndCourse()
    {
        m_currentBarrelRace!.RaceFinished();
        CompletedCourse = true;
        Running = false;
        GameHUD.Current?.ToggleTopGradient(true);
        int barrels = m_barrelsCompletedInTime;
        Log.Info(LogID.BARREL_RACING, "Barrel Race Completed: {0}, time {1:0.00}, {2}/{3} barrels", m_currentDef.BarrelRacingID,
            m_elapsedTime,
            barrels, m_currentBarrelRace.BarrelCount);
        RecordEnd();
        bool isBest = SaveBest(barrels);
        BarrelRacingManager.Instance.BarrelRaceComplete(barrels, m_elapsedTime, m_currentRecord);
        m_routine = Run(stop => ShowResult(barrels, isBest, stop));
    }

    void RecordEnd()
    {
        m_currentRecord.EndPosition = WholePosition.Truncate(PlayerHorse?.GetCurrentPosition() ?? default);
        m_currentRecord.ElapsedTime = Milliseconds;
    }

    int Milliseconds => (int)(m_elapsedTime * 1000);

    /// <summary>Only the time counts. Returns true for a personal best.</summary>
    bool SaveBest(int barrels)
    {
        var model = GameState.Instance.BarrelRacingModel;
        var best = model.GetBarrelRace(m_currentDef.BarrelRacingID, (int)m_currentDef.Difficulty);
        if (best == null)
        {
            model.AddNewBarrelRace(m_currentDef.BarrelRacingID, (int)m_currentDef.Difficulty, barrels, Milliseconds);
            return true;
        }
        if (Milliseconds >= best.TimeTakenMsec) return false;
        (best.BarrelsCompleted, best.TimeTakenMsec) = (barrels, Milliseconds);
        return true;
    }

    async Task ShowResult(int barrels, bool isBest, CancellationToken stop)
    {
        await EndRide(stop);
        s_currentBarrelIndex = -1;
        FlowManager.Instance.ReliableTriggerWithContext("BarrelRacingResultsScreen",
            new BarrelRacingResultsScreen.ContextData(m_elapsedTime, barrels, m_currentBarrelRace!.BarrelCount, isBest), true,
            HxFlowManager.TRANSITION_LOADING_SCREEN);
    }
}
