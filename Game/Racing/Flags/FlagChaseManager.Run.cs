/// <summary>Into a race and out of it again, with what it is worth.</summary>
sealed partial class FlagChaseManager
{
    /// <summary>The best places count as wins; from the sixth on a place is worth nothing; for a fast win there is as much again.</summary>
    const int LastWinner = 3, FirstWorthless = 6, MostForTime = 25;

    /// <summary>Chases have none: who begins again pays again.</summary>
    public int RetriesRemaining => 0;

    /// <summary>False when the flow is busy: then nothing has changed.</summary>
    /// <param name="horseOverride">The ridden horse in other tack; null as she is.</param>
    public bool PlayNPCRacing(PlayerHorseModel? horseOverride) => Enter(new FlagChaseGameModeContext(horseOverride));

    public void RetryCurrentRace(bool requiresEnergy)
    {
        if (requiresEnergy && !HasEnergy) IVIManager.LaunchPopup(IVIReward.GameModeEnergy, GameMode.FlagChase);
        else PlayNPCRacing(NPCCommunityManager.Instance.GetHorse(GameMode.FlagChase));
    }

    public void OnRaceStart() => Begin();

    /// <summary>The player has taken the last flag, or found none.</summary>
    public void OnFlagChaseComplete(float elapsedTime, int playerPlacement, FlagChaseRecord record)
    {
        Score(CalculateStarIncrements(CurrentCourseData.Race, playerPlacement, elapsedTime));
        EvaluateCommunityPoints(counts: true);
        if (playerPlacement <= LastWinner) CountWin();
        SendAnalyticsData(record, playerPlacement);
    }

    /// <summary>Leaves the run without a result.</summary>
    public void QuitRace(FlagChaseRecord record, int placement)
    {
        IsPlaying = false;
        PrevAttemptStarsEarned = 0;
        SendAnalyticsData(record, placement);
        TryResetFTUEState();
    }

    public void ConfirmFlagChaseEnd() => Confirm();
    public void ExitFlagChase() => Exit();

    /// <summary>Whoever rides the first lesson has all stars.</summary>
    public static int CalculateStarIncrements(FlagChaseRaceDef race, int playerPos, float totalTimeSeconds)
    {
        if (race.RaceID == s_ftueCourseIDs[0] && race.Difficulty == Difficulties.Easy) return MAX_STAR_INCREMENTS;
        int forPlace = INCREMENTS_PER_STAR * Math.Max(FirstWorthless - playerPos, 0);
        if (playerPos != 1 || race.SlowTime == race.FastTime) return forPlace;
        float fast = Math.Clamp((totalTimeSeconds - race.SlowTime) / (race.FastTime - race.SlowTime), 0, 1);
        return forPlace + (int)(fast * MostForTime);
    }

    /// <summary>What the player's best run was worth; 0 without one.</summary>
    public static int BestStarIncrements(FlagChaseRaceDef race) => race.Best() is { } best
        ? CalculateStarIncrements(race, best.Placement, best.TimeTakenMsec / 1000f) : 0;

    /// <summary>Of the lessons, until they are over.</summary>
    public void SendFlagChaseFunnelEvent(FlagChaseFunnelSteps.FunnelSteps step, string details)
    {
        if (IsFlagChaseFTUECompleted(includeFinalConvo: true)) return;
        HxAnalytics.Funnel.FlagChase(HxTutorialManager.Instance.GetFlagChaseFunnelStepProgression(step),
            step == FlagChaseFunnelSteps.FunnelSteps.Conversation_Outro_End, step.ToString().Replace('_', '~'), details);
    }

    public void SendImpression(CourseData course, HxAnalytics.CountType type)
    {
        if (Counts(course.Race, type))
            HxAnalytics.CTAEvent.FeatureConsumption.FlagChase(course.Race.RaceID, course.IsSubscriberCourse, type);
    }

    public void SendAnalyticsData(FlagChaseRecord record, int playerPlacement)
    {
        var end = HxAnalytics.Gameplay.End;
        end.RaceTime = record.ElapsedTime;
        (end.EndLocation, end.NumFastTurns, end.Placement) = (record.EndPosition, record.NumFastTurns, playerPlacement);
        (end.TotalCheckpoints, end.LastCheckpointReached) = (record.TotalCheckpoints, record.LastCheckpointReachedID);
        TellEnd(record.ElapsedTime);
    }

    protected override int BestOf(FlagChaseRaceDef race) => BestStarIncrements(race);
    protected override void AddTalents(RewardItemList rewards) => HorseTraitsManager.Instance.AddExtraFlagChaseRewards(rewards);
    protected override void TellCompleted(FlagChaseRaceDef race, int starIncrements) =>
        OnFlagChaseCompleted?.Invoke(race, starIncrements);
    protected override void TellRank(int skillLevel) => HxAnalytics.Progress.LevelUp.FlagChase(skillLevel);
}
