using Quorvik.TreeFlowManager;

/// <summary>Into a race and out of it again, with what it costs and brings.</summary>
sealed partial class BarrelRacingManager
{
    /// <summary>What the last run has brought.</summary>
    public RewardItemList ReceivedRewards { get; private set; } = new();
    /// <summary>What the event of the week gives for the last run; null for nothing.</summary>
    public RewardItemList? CommunityRewards { get; private set; }
    public CommunityRacingStyleEventDef? CompletedEvent { get; private set; }

    string CourseID => CurrentCourseData.Definition.BarrelRacingID;

    /// <summary>False when the flow is busy: then nothing has changed.</summary>
    /// <param name="horseOverride">The ridden horse in other tack; null as she is.</param>
    public bool PlayBarrelRace(PlayerHorseModel? horseOverride)
    {
        if (!LevelLoadingManager.Instance.EnterGame(new BarrelRacingGameModeContext(horseOverride), validateAndFixCurrentRidingHorse: true))
            return false;
        m_showCommunityLevelUp = false;
        m_isPlaying = true;
        return true;
    }

    public void RetryCurrentRace()
    {
        if (IsBarrelRacingFTUECompleted() && !HasEnergy) IVIManager.LaunchPopup(IVIReward.GameModeEnergy, GameMode.BarrelRacing);
        else PlayBarrelRace(NPCCommunityManager.Instance.GetHorse(GameMode.BarrelRacing));
    }

    public void Restart() => OnBarrelRaceRestarted?.Invoke();

    /// <summary>The countdown is over. Lessons cost nothing.</summary>
    public void OnBarrelRaceStart()
    {
        if (NPCChallengerManager.Instance.IsCurrentChallenge(GameMode.BarrelRacing, CourseID))
            NPCChallengerManager.Instance.UpdateCurrentChallengeState(GameMode.BarrelRacing, NPCChallenger.ChallengeState.Entered);
        if (!HasEnergy || !IsBarrelRacingFTUECompleted()) return;
        EnergyManager.Instance.IncrementEnergy(EnergyType.GameMode, -1,
            HxAnalytics.QemInfo.ForHorse(CourseID, RidingHorse?.ID ?? HorseModel.NoHorse), RidingHorse, allowOverflow: true);
    }

    /// <summary>The run has ended and its result is saved.</summary>
    public void BarrelRaceComplete(int barrelsCompleted, float elapsedTime, BarrelRacingRecord record)
    {
        OnBarrelRaceComplete?.Invoke();
        m_starsIncrementsEarned = CalculateStarIncrements(CurrentCourseData.Definition, barrelsCompleted, elapsedTime);
        OwePay(CurrentCourseData.Definition);
        RaceEndFunnelEvent();
        m_isPlaying = false;
        EvaluateCommunityPoints();
        CountWin(CurrentCourseData.Definition);
        SendAnalyticsData(record);
    }

    public void OnBarrelRaceQuit(BarrelRacingRecord record)
    {
        m_isPlaying = false;
        // What was promised for this race is not for the next one.
        if (NPCChallengerManager.Instance.IsCurrentChallenge(GameMode.BarrelRacing, CourseID))
            NPCChallengerManager.Instance.ClearCurrentChallenger();
        QuitRace(record);
    }

    public void QuitRace(BarrelRacingRecord record) => SendAnalyticsData(record);

    /// <summary>Gives what the run has earned, and shows it.</summary>
    public void ConfirmBarrelRaceEnd()
    {
        GiveRewards();
        if (IsBarrelRacingFTUECompleted())
            RewardManager.Instance.SetDonationMatchIVIBonusReward(ReceivedRewards, RidingHorse, GameMode.BarrelRacing,
                HxAnalytics.GameModeRewardReason(CourseID, true, m_starsIncrementsEarned));
        GenericRewardsPopup.Launch(ReceivedRewards, skipLevelUp: true);
    }

    /// <summary>Back to the choice of courses, or home when there is a new level to celebrate.</summary>
    public void ExitBarrelRace()
    {
        if (NPCChallengerManager.Instance.IsCurrentChallenge(GameMode.BarrelRacing, CourseID))
        {
            NPCChallengerManager.Instance.ReturnToGame().Forget();
            return;
        }
        m_isPlaying = false;
        GameplaySystemsManager.GetSystem<GameManager>()?.PauseGame(true);
        var levels = LevelUpManager.Instance;
        string[] end = levels.PlayerLevelUpFlowPending ? ["PlayerLevelPopup"]
            : levels.ClosetLevelUpFlowPending ? ["ClosetLevelPopup"] : ["GameModesScreen", "BarrelRacingSelectScreen"];
        HxDeepLinkManager.Instance.PerformDeepLinkChain([.. ((string[])["ReturnToGame", "MainHubScreen", .. end])
            .Select(trigger => new TriggerCommand(trigger, true, HxFlowManager.TRANSITION_LOADING_SCREEN))]);
    }

    static bool HasEnergy => EnergyManager.Instance.GetEnergyCount(EnergyType.GameMode) >= 1;

    /// <summary>The first two lessons are about turning, not about looks.</summary>
    void EvaluateCommunityPoints()
    {
        (CommunityRewards, CompletedEvent) = (null, null);
        if (!HxTutorialManager.Instance.IsTutorialCompleted(FTUE_COURSE_TWO_ID)) return;
        var community = NPCCommunityManager.Instance;
        community.GrantCommunityPoints(CurrentCourseData);
        CommunityRewards = community.TakeRewards(GameMode.BarrelRacing, out var completed);
        CompletedEvent = completed;
    }

    void OwePay(BarrelRaceDef course)
    {
        float whole = course.IsSubscriberOnly ? Settings.SubscriberRaceRewardsMultiplier : 1;
        RacePay.Owe(GameMode.BarrelRacing, course.MaxRewardID, GetRewardMultiplierForStarIncrements(m_starsIncrementsEarned) * whole,
            HxAnalytics.GameModeRewardReason(CourseID, false, m_starsIncrementsEarned), whole, course.IsSubscriberOnly);
    }

    void GiveRewards()
    {
        ToastsOverlay.Instance.PauseToasts(true);
        var course = CurrentCourseData.Definition;
        ReceivedRewards = RacePay.Take(RidingHorse);
        NPCChallengerManager.Instance.AddChallengeRewards(GameMode.BarrelRacing, RidingHorse, CourseID,
            m_starsIncrementsEarned / INCREMENTS_PER_STAR, ReceivedRewards);
        HorseTraitsManager.Instance.AddExtraBarrelRacingRewards(ReceivedRewards);
        int points = NPCCommunityManager.Instance.GetPointsForAnimation(GameMode.BarrelRacing);
        if (points > 0) ReceivedRewards.AddReward(new(CurrencyType.CommunityPoints, points), false);
        OnBarrelRacingFlowCompleted?.Invoke(course, m_starsIncrementsEarned);
    }
}
