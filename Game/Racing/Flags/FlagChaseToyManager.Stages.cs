using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;

/// How a run begins, and how it ends.
sealed partial class FlagChaseToyManager
{
    void Begin()
    {
        m_routine?.Stop();
        m_routine = Run(StartRace);
    }

    async Task StartRace(CancellationToken stop)
    {
        while (!m_raceLoaded) await Loop.NextFrame(stop);
        Prepare();
        // Nobody counts down behind a loading screen, or while somebody still explains.
        using (new DisableInputActionMapsScope())
            while (m_freezeRaceStart || FlowManager.Instance.ShowingLoadingScreen || Clock.Delta <= 0 || HxWindow.Focused is not GameScreen)
                await Loop.NextFrame(stop);
        await CountDown(stop);
        GameHUD.Current?.ControlsHUD.TweenOpacity();
        NeutraliseInterHorseCollisions();
        var course = CurrentRaceCourse!;
        LevelLoadingManager.Instance.LevelStart(GameMode.FlagChase, FrameRateMonitor.FLAG_CHASE_ID, m_currentRaceDef.RaceID,
            course.FlagCheckpoints.Count, IsSubscriberRace ? 1 : 0, course.StartPoint.Position);
        Running = IsRacing = true;
        OnFlagChaseStart?.Invoke();
        Log.Info(LogID.FLAG_CHASE, "Starting racing with course {0}", course.Owner.Name);
        Rider?.SetTargetGaitIndex(Settings.StartingGait);
        FlagChaseAIManager.Instance?.ChangeAll(AIStateType.NavigateToDestination);
        FlagChaseManager.Instance.OnRaceStart();
    }

    /// <summary>The player has the place that the others have left.</summary>
    void Prepare()
    {
        (m_raceTime, m_wanderTimer, m_isHardTurning) = (0, CurrentRaceCourse!.WanderTimeAllowance, false);
        GameHUD.Current?.ControlsHUD.SetOpacity(0);
        Rider?.SetTargetGaitIndex(0);
        if (PlayerHorse is { } horse && CurrentRaceCourse.GetAvailableSpawnPoint() is { } start)
        {
            horse.OverridePositionAndRotation(start.Position, Angles.Yaw(Angles.Heading(start.Forward)));
            horse.OverrideSpeed(0);
        }
        PlayerRaceAgent!.UpdateCachedDistances();
        m_pinkLine?.ResetProgress();
        Progress = m_pinkLine?.UpdateProgress(CurrentRaceCourse.StartPoint.Position) ?? 0;
        GameplaySystemsManager.GetSystem<PlayerCameraManager>()?.SetCurrentCamera(PlayerCameraManager.CameraType.Walking, true, true);
    }

    async Task CountDown(CancellationToken stop)
    {
        OnFlagChaseCountdownTimerStart?.Invoke();
        GameHUD.Current?.ToggleTopGradient(true);
        using var reins = new DisableInputActionMapsScope();
        try
        {
            for (float left = Settings.CountdownTime; left > 0; left -= Clock.Delta) await Loop.NextFrame(stop);
        }
        finally { GameHUD.Current?.ToggleTopGradient(false); }
    }

    /// <summary>In a narrow lane they would only hold each other up.</summary>
    static void NeutraliseInterHorseCollisions()
    {
        uint others = ~Layers.Mask("Horse");
        if (PlayerHorse is { } horse) horse.CharacterMotor.Solid &= others;
        foreach (var rival in FlagChaseAIManager.Instance?.AIHorses ?? []) rival.HorseController.CharacterMotor.Solid &= others;
    }

    /// <summary>For the player; the others ride on until the result is shown.</summary>
    public void FlagChaseFinished(bool playerWon)
    {
        GameHUD.Current?.ToggleTopGradient(true);
        (Running, IsOver) = (false, true);
        OnFlagChaseComplete?.Invoke(playerWon);
        NoteEnd();
        int placement = PlayerRaceAgent!.Placement;
        // Before the pay is noted and both are saved: she may leave while the others still ride.
        bool isBest = SaveBest(placement);
        FlagChaseManager.Instance.OnFlagChaseComplete(m_raceTime, placement, m_currentRunRecord);
        Audio.Once(GameSounds.Find(GameSounds.RaceComplete));
        m_routine = Run(stop => ShowResult(placement, isBest, stop));
    }

    void NoteEnd()
    {
        m_currentRunRecord.EndPosition = WholePosition.Truncate(PlayerHorse?.GetCurrentPosition() ?? default);
        m_currentRunRecord.ElapsedTime = Milliseconds;
    }

    async Task ShowResult(int placement, bool isBest, CancellationToken stop)
    {
        using (new DisableInputActionMapsScope())
        {
            Rider?.SetTargetGaitIndex(0);
            await Loop.Delay(DelayBeforeResultsSeconds, TimeKind.Real, stop);
        }
        GameHUD.Current?.ToggleTopGradient(false);
        GameplaySystemsManager.GetSystem<GameManager>()?.ExitOutOfGame();
        IsRacing = false;
        m_pinkLine?.Owner.Active = false;
        FlagChaseAIManager.Instance?.ChangeAll(AIStateType.Idle);
        PlaceOthers();
        RaceEndFunnelEvent();
        FlowManager.Instance.ReliableTriggerWithContext("FlagChaseResultsScreen",
            new FlagChaseResultsScreen.ContextData(m_raceTime, PlayerRaceAgent!.CollectedFlags.Count,
                CurrentRaceCourse!.FlagCheckpoints.Count, isBest, placement, CurrentRaceCourse.ResultsSetup), true,
            HxFlowManager.TRANSITION_LOADING_SCREEN);
    }

    /// <summary>A better place counts before a better time.</summary>
    bool SaveBest(int placement)
    {
        var model = GameState.Instance.FlagChasesModel;
        if (m_currentRaceDef.Best() is not { } best)
        {
            model.AddNewFlagChase(m_currentRaceDef.RaceID, (int)m_currentRaceDef.Difficulty, placement, Milliseconds);
            return true;
        }
        if (placement > best.Placement || placement == best.Placement && Milliseconds >= best.TimeTakenMsec) return false;
        (best.Placement, best.TimeTakenMsec) = (placement, Milliseconds);
        return true;
    }
}
