using Quorvik.Core.Logging;

/// <summary>Reports rides to analytics: where each began, its frame rate, and its results.</summary>
sealed partial class LevelLoadingManager
{
    const string Valley = "AshgroveDale";
    const float LowPercentile = 0.01f;

    static ScoutingSettings Settings => BalancingSettings.Instance.Scouting;

    /// <summary>For races, the report begins when the race starts.</summary>
    /// <param name="frames">The name of a session of FrameRateMonitor.</param>
    /// <param name="location">The ID of the course.</param>
    /// <param name="lockedState">1 when the course is for members only, 0 when not, -1 when that doesn't apply.</param>
    public void LevelStart(GameMode mode, string frames, string location, int checkpoints, int lockedState, Vector3? startPosition = null)
    {
        FrameRateMonitor.Instance.StartHFSession(frames);
        HxQemTracking.Instance.IncrementLevelStart();
        HxAnalytics.Gameplay.LevelStart(mode.ToString(), location, WholePosition.Floor(startPosition ?? StartPosition()),
            RidingHorseID, 0, 0, 0,
            checkpoints, 0, HorseModel.NoHorse, NPCChallengerManager.Instance.IsCurrentChallenge(mode, location), lockedState);
    }

    /// <summary>Ends the report of the current ride; does nothing when there is none.</summary>
    public void LevelEnd()
    {
        if (Enum.TryParse(HxAnalytics.Gameplay.ActiveSessions, out GameMode mode)) LevelEnd(mode);
    }

    /// <summary>Horses that were tracked before the ride are included.</summary>
    public void RecordTrackedHorse()
    {
        if (CountHorses().Tracked is var tracked and not 0) HxAnalytics.Gameplay.AddTrackedHorse(tracked);
    }

    static long RidingHorseID => PlayerHorseManager.Instance.GetCurrentRidingHorse()?.ID ?? HorseModel.NoHorse;

    static Vector3 StartPosition() =>
        PlayerUtils.GetCurrentPosition() ?? SpawnPointManager.Instance.GetPlayerSpawnPoint()?.Transform.Position ?? default;

    void ChangeNotes(GameMode mode)
    {
        string active = HxAnalytics.Gameplay.ActiveSessions;
        if (active.Length == 0 && mode == GameMode.Befriending)
        {
            StartFreeRide();
            RecordTrackedHorse();
        }
        else if (mode != GameMode.Befriending && active == nameof(GameMode.Befriending)) LevelEnd(GameMode.Befriending);
    }

    static void StartFreeRide()
    {
        HxQemTracking.Instance.IncrementLevelStart();
        FrameRateMonitor.Instance.StartHFSession(FrameRateMonitor.BEFRIENDING_ID);
        var (scouted, found, befriended, tracked) = CountHorses();
        HxAnalytics.Gameplay.LevelStart(nameof(GameMode.Befriending), Valley, WholePosition.Floor(StartPosition()),
            RidingHorseID, scouted, found,
            befriended, 0, 0, tracked, false, -1);
    }

    static (int Scouted, int Found, int Befriended, long Tracked) CountHorses()
    {
        (int Scouted, int Found, int Befriended, long Tracked) sum = default;
        if (!GameState.Exists) return sum;
        var session = GameState.Instance.ScoutingSession;
        foreach (var horse in session.Horses)
        {
            if (horse.State == ScoutingSessionModel.ScoutedHorseState.Undiscovered) sum.Scouted++;
            if (horse.State == ScoutingSessionModel.ScoutedHorseState.Found) sum.Found++;
            if (horse.State == ScoutingSessionModel.ScoutedHorseState.Befriended) sum.Befriended++;
            if (session.IsHorseTracked(horse.ID)) sum.Tracked = horse.ID;
        }
        return sum;
    }

    static void LevelEnd(GameMode mode)
    {
        HxQemTracking.Instance.IncrementLevelEnd();
        NoteFrames(mode);
        if (mode != GameMode.Befriending)
        {
            HxAnalytics.Gameplay.MovementHistory(Settings.TimeTrialPositionHistoryInterval);
            HxAnalytics.Gameplay.AbandonedLevelEnd();
            return;
        }
        NoteBond();
        HxAnalytics.Gameplay.MovementHistory(Settings.ScoutingPositionHistoryInterval);
        var (scouted, found, befriended, _) = CountHorses();
        HxAnalytics.Gameplay.ScoutingLevelEnd(WholePosition.Truncate(StartPosition()), RidingHorseID, scouted, found, befriended);
    }

    static void NoteFrames(GameMode mode)
    {
        string name = mode switch
        {
            GameMode.TimeTrials => FrameRateMonitor.TIME_TRIAL_ID,
            GameMode.FlagChase => FrameRateMonitor.FLAG_CHASE_ID,
            GameMode.BarrelRacing => FrameRateMonitor.BARREL_RACING_ID,
            _ => FrameRateMonitor.BEFRIENDING_ID,
        };
        if (FrameRateMonitor.Instance.EndHFSession(name) is not { } frames) return;
        var end = HxAnalytics.Gameplay.End;
        (end.FPSAverage, end.FPSLow) = ((float)frames.GetAverageFPS(), (float)frames.GetFrameRateAtPercentile(LowPercentile));
        Log.Info(LogID.GAMEPLAY_SYSTEMS, "{0} ended. Frames per second: {1:0} on average, {2:0} in the slowest hundredth.",
            mode, end.FPSAverage, end.FPSLow);
    }

    /// <summary>Sends one event for all bond XP from riding, instead of one for each part.</summary>
    static void NoteBond()
    {
        if (BalancingManager.Get<BondXPSourcesTable>().TryGetBondingXPSourceDef(BondingActivity.Riding) == null) return;
        if (PlayerHorseManager.Instance.GetCurrentRidingHorse() is not { } horse || BondingManager.IsMaxBondLevel(horse)) return;
        HxAnalytics.VirtualCurrency("BondExp", HxAnalytics.QemInfo.ForHorse("Riding", horse.ID),
            HxAnalytics.Gameplay.End.RidingBondXPGained, horse.XPTowardsNextBondLevel);
    }
}
