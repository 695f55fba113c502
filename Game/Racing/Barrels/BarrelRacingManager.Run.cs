using System.Globalization;

/// <summary>Starts and ends races, and computes their score.</summary>
sealed partial class BarrelRacingManager
{
    /// <summary>Scores in fifths of stars. TooSlow is for a run without missed barrels.</summary>
    const int TooSlow = 20, OneMissed = 15, TwoMissed = 10, ThreeMissed = 5, MoreMissed = 1;

    /// <summary>Returns false during a transition; then nothing has changed.</summary>
    /// <param name="horseOverride">The riding horse with other tack; null for its usual one.</param>
    public bool PlayBarrelRace(PlayerHorseModel? horseOverride) => Enter(new BarrelRacingGameModeContext(horseOverride));

    public void RetryCurrentRace()
    {
        if (IsLearned && !HasEnergy) IVIManager.LaunchPopup(IVIReward.GameModeEnergy, GameMode.BarrelRacing);
        else PlayBarrelRace(NPCCommunityManager.Instance.GetHorse(GameMode.BarrelRacing));
    }

    public void Restart() => OnBarrelRaceRestarted?.Invoke();
    public void OnBarrelRaceStart() => Begin();

    /// <summary>Called when the run has ended and its result was saved.</summary>
    public void BarrelRaceComplete(int barrelsCompleted, float elapsedTime, BarrelRacingRecord record)
    {
        OnBarrelRaceComplete?.Invoke();
        Score(CalculateStarIncrements(CurrentCourseData.Definition, barrelsCompleted, elapsedTime));
        RaceEndFunnelEvent();
        IsPlaying = false;
        // Community points start after the second tutorial race.
        EvaluateCommunityPoints(HxTutorialManager.Instance.IsTutorialCompleted(FTUE_COURSE_TWO_ID));
        if (PrevAttemptStarsEarned >= STAR_INCREMENTS_REQUIRED_FOR_WIN) CountWin();
        SendAnalyticsData(record);
    }

    public void OnBarrelRaceQuit(BarrelRacingRecord record)
    {
        IsPlaying = false;
        PrevAttemptStarsEarned = 0;
        QuitRace(record);
    }

    public void QuitRace(BarrelRacingRecord record) => SendAnalyticsData(record);
    public void ConfirmBarrelRaceEnd() => Confirm();
    public void ExitBarrelRace() => Exit();

    public static int CalculateStarIncrements(BarrelRaceDef course, int barrelsCompleted, float totalTimeSec)
    {
        int missed = course.TotalBarrels - barrelsCompleted;
        if (missed > 0) return missed switch { 1 => OneMissed, 2 => TwoMissed, 3 => ThreeMissed, _ => MoreMissed };
        if (totalTimeSec > course.TargetTime) return TooSlow;
        if (totalTimeSec <= course.PerfectTime) return MAX_STAR_INCREMENTS;
        float lost = (totalTimeSec - course.PerfectTime) / (course.TargetTime - course.PerfectTime);
        const int MoreThanWin = MAX_STAR_INCREMENTS - STAR_INCREMENTS_REQUIRED_FOR_WIN;
        return STAR_INCREMENTS_REQUIRED_FOR_WIN + (int)MathF.Floor(MoreThanWin * (1 - lost));
    }

    /// <summary>The score of the player's best run; 0 when there is none.</summary>
    public static int BestStarIncrements(BarrelRaceDef course) => Model.GetBarrelRace(course.BarrelRacingID, (int)course.Difficulty)
        is { } best ? CalculateStarIncrements(course, best.BarrelsCompleted, best.TimeTakenMsec / 1000f) : 0;

    /// <summary>Only reported until the tutorials are complete.</summary>
    public void SendBarrelRacingFunnelEvent(BarrelRacingFunnelSteps.FunnelSteps step, string details)
    {
        if (IsBarrelRacingFTUECompleted(includeFinalConvo: true)) return;
        HxAnalytics.Funnel.BarrelRacing(HxTutorialManager.Instance.GetBarrelRacingFunnelStepProgression(step),
            step == BarrelRacingFunnelSteps.FunnelSteps.Conversation_Outro_End, step.ToString().Replace('_', '~'), details);
    }

    public void SendImpression(BarrelRaceDef course, HxAnalytics.CountType type)
    {
        if (Counts(course, type))
            HxAnalytics.CTAEvent.FeatureConsumption.BarrelRacing(course.BarrelRacingID, course.IsSubscriberOnly, type);
    }

    public void SendAnalyticsData(BarrelRacingRecord record)
    {
        var end = HxAnalytics.Gameplay.End;
        end.EndLocation = record.EndPosition;
        (end.NumFastTurns, end.NumBarrelFail, end.NumPickUps) = (record.NumFastTurns, record.NumBarrelFails, record.NumPickUps);
        end.CheckpointTimes = string.Join('~', record.CheckpointTimes);
        end.LastCheckpointReached = GameplaySystemsManager.GetSystem<BarrelRacingToyManager>()?.CheckpointIndex ?? 0;
        ReportEnd(record.ElapsedTime);
    }

    protected override int BestOf(BarrelRaceDef course) => BestStarIncrements(course);
    protected override void AddTalents(RewardItemList rewards) => HorseTraitsManager.Instance.AddExtraBarrelRacingRewards(rewards);
    protected override void RaiseCompleted(BarrelRaceDef course, int starIncrements) =>
        OnBarrelRacingFlowCompleted?.Invoke(course, starIncrements);
    protected override void ReportRank(int skillLevel) => HxAnalytics.Progress.LevelUp.BarrelRace(skillLevel);

    /// <summary>Reports the end of a tutorial race that was won.</summary>
    void RaceEndFunnelEvent()
    {
        if (IsLearned || PrevAttemptStarsEarned < STAR_INCREMENTS_REQUIRED_FOR_WIN) return;
        var step = GetFTUECourseIndex(CourseID) switch
        {
            0 => BarrelRacingFunnelSteps.FunnelSteps.RaceEnd_1,
            1 => BarrelRacingFunnelSteps.FunnelSteps.RaceEnd_2,
            2 => BarrelRacingFunnelSteps.FunnelSteps.RaceEnd_3,
            _ => BarrelRacingFunnelSteps.FunnelSteps.None,
        };
        if (step != BarrelRacingFunnelSteps.FunnelSteps.None)
            SendBarrelRacingFunnelEvent(step, PrevAttemptStarsEarned.ToString(CultureInfo.InvariantCulture));
    }
}
