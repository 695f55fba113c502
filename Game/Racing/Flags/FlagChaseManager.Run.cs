using Quorvik.TreeFlowManager;

/// <summary>Into a race and out of it again, with what it costs and brings.</summary>
sealed partial class FlagChaseManager
{
    /// <summary>What the last run has brought.</summary>
    public RewardItemList ReceivedRewards { get; private set; } = new();
    /// <summary>What the event of the week gives for the last run; null for nothing.</summary>
    public RewardItemList? CommunityRewards { get; private set; }
    public CommunityRacingStyleEventDef? CompletedEvent { get; private set; }

    string RaceID => CurrentCourseData.Race.RaceID;

    /// <summary>False when the flow is busy: then nothing has changed.</summary>
    /// <param name="horseOverride">The ridden horse in other tack; null as she is.</param>
    public bool PlayNPCRacing(PlayerHorseModel? horseOverride)
    {
        if (!LevelLoadingManager.Instance.EnterGame(new FlagChaseGameModeContext(horseOverride), validateAndFixCurrentRidingHorse: true))
            return false;
        m_showCommunityLevelUp = false;
        m_isPlaying = true;
        return true;
    }

    public void RetryCurrentRace(bool requiresEnergy)
    {
        if (requiresEnergy && !HasEnergy) IVIManager.LaunchPopup(IVIReward.GameModeEnergy, GameMode.FlagChase);
        else PlayNPCRacing(NPCCommunityManager.Instance.GetHorse(GameMode.FlagChase));
    }

    /// <summary>The countdown is over. Lessons cost nothing.</summary>
    public void OnRaceStart()
    {
        if (IsChallenge)
            NPCChallengerManager.Instance.UpdateCurrentChallengeState(GameMode.FlagChase, NPCChallenger.ChallengeState.Entered);
        if (!HasEnergy || !IsFlagChaseFTUECompleted()) return;
        EnergyManager.Instance.IncrementEnergy(EnergyType.GameMode, -1,
            HxAnalytics.QemInfo.ForHorse(RaceID, RidingHorse?.ID ?? HorseModel.NoHorse), RidingHorse, allowOverflow: true);
    }

    /// <summary>The player has taken the last flag, or found none.</summary>
    public void OnFlagChaseComplete(float elapsedTime, int playerPlacement, FlagChaseRecord record)
    {
        m_starsIncrementsEarned = CalculateStarIncrements(CurrentCourseData.Race, playerPlacement, elapsedTime);
        OwePay(CurrentCourseData);
        EvaluateCommunityPoints();
        CountWin(playerPlacement);
        SendAnalyticsData(record, playerPlacement);
    }

    /// <summary>Gives what the run has earned, and shows it.</summary>
    public void ConfirmFlagChaseEnd()
    {
        m_isPlaying = false;
        GiveRewards();
        if (IsFlagChaseFTUECompleted())
            RewardManager.Instance.SetDonationMatchIVIBonusReward(ReceivedRewards, RidingHorse, GameMode.FlagChase,
                HxAnalytics.GameModeRewardReason(RaceID, true, m_starsIncrementsEarned));
        GenericRewardsPopup.Launch(ReceivedRewards, skipLevelUp: true);
    }

    /// <summary>Leaves the run without a result.</summary>
    public void QuitRace(FlagChaseRecord record, int placement)
    {
        m_isPlaying = false;
        m_starsIncrementsEarned = 0;
        SendAnalyticsData(record, placement);
        TryResetFTUEState();
    }

    /// <summary>Back to the choice of courses, or home when there is a new level to celebrate.</summary>
    public void ExitFlagChase()
    {
        if (IsChallenge)
        {
            NPCChallengerManager.Instance.ReturnToGame().Forget();
            return;
        }
        GameplaySystemsManager.GetSystem<GameManager>()?.PauseGame(true);
        var levels = LevelUpManager.Instance;
        string[] end = levels.PlayerLevelUpFlowPending ? ["PlayerLevelPopup"]
            : levels.ClosetLevelUpFlowPending ? ["ClosetLevelPopup"] : ["GameModesScreen", "FlagChaseSelectScreen"];
        HxDeepLinkManager.Instance.PerformDeepLinkChain([.. ((string[])["ReturnToGame", "MainHubScreen", .. end])
            .Select(trigger => new TriggerCommand(trigger, true, HxFlowManager.TRANSITION_LOADING_SCREEN))]);
    }

    static bool HasEnergy => EnergyManager.Instance.GetEnergyCount(EnergyType.GameMode) >= 1;
    bool IsChallenge => NPCChallengerManager.Instance.IsCurrentChallenge(GameMode.FlagChase, RaceID);

    void EvaluateCommunityPoints()
    {
        var community = NPCCommunityManager.Instance;
        community.GrantCommunityPoints(CurrentCourseData);
        CommunityRewards = community.TakeRewards(GameMode.FlagChase, out var completed);
        CompletedEvent = completed;
    }

    void OwePay(CourseData course)
    {
        float whole = course.IsSubscriberCourse ? Settings.SubscriberRaceRewardsMultiplier : 1;
        RacePay.Owe(GameMode.FlagChase, course.Race.MaxRewardID, GetRewardMultiplierForStarIncrements(m_starsIncrementsEarned) * whole,
            HxAnalytics.GameModeRewardReason(RaceID, false, m_starsIncrementsEarned), whole, course.IsSubscriberCourse);
    }

    void GiveRewards()
    {
        ToastsOverlay.Instance.PauseToasts(true);
        ReceivedRewards = RacePay.Take(RidingHorse);
        NPCChallengerManager.Instance.AddChallengeRewards(GameMode.FlagChase, RidingHorse, RaceID,
            m_starsIncrementsEarned / INCREMENTS_PER_STAR, ReceivedRewards);
        HorseTraitsManager.Instance.AddExtraFlagChaseRewards(ReceivedRewards);
        int points = NPCCommunityManager.Instance.GetPointsForAnimation(GameMode.FlagChase);
        if (points > 0) ReceivedRewards.AddReward(new(CurrencyType.CommunityPoints, points), false);
        OnFlagChaseCompleted?.Invoke(CurrentCourseData.Race, m_starsIncrementsEarned);
    }
}
