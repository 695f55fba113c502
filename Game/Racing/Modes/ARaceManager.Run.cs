using Quorvik.TreeFlowManager;

/// <summary>Into a race and out of it again, with what it costs and brings.</summary>
abstract partial class ARaceManager<TSelf, TDef, TCourse>
{
    /// <summary>What the last run has brought.</summary>
    public RewardItemList ReceivedRewards { get; private set; } = new();
    /// <summary>What the event of the week gives for the last run; null for nothing.</summary>
    public RewardItemList? CommunityRewards { get; private set; }
    public CommunityRacingStyleEventDef? CompletedEvent { get; private set; }

    protected static bool HasEnergy => EnergyManager.Instance.GetEnergyCount(EnergyType.GameMode) >= 1;

    /// <summary>False when the flow is busy: then nothing has changed.</summary>
    protected bool Enter(IGameModeContext race)
    {
        if (!LevelLoadingManager.Instance.EnterGame(race, validateAndFixCurrentRidingHorse: true)) return false;
        ShowCommunityLevelUp = false;
        IsPlaying = true;
        return true;
    }

    /// <summary>The countdown is over. Lessons cost nothing.</summary>
    protected void Begin()
    {
        if (IsChallenge) NPCChallengerManager.Instance.UpdateCurrentChallengeState(mode, NPCChallenger.ChallengeState.Entered);
        if (!HasEnergy || !IsLearned) return;
        EnergyManager.Instance.IncrementEnergy(EnergyType.GameMode, -1,
            HxAnalytics.QemInfo.ForHorse(CourseID, RidingHorse?.ID ?? HorseModel.NoHorse), RidingHorse, allowOverflow: true);
    }

    /// <summary>The run's result is saved.</summary>
    protected void Score(int increments)
    {
        PrevAttemptStarsEarned = increments;
        bool isForMembers = CurrentCourseData.IsSubscriberCourse;
        float whole = isForMembers ? Numbers.SubscriberRaceRewardsMultiplier : 1;
        RacePay.Owe(mode, CourseID, CurrentCourseData.Def.Difficulty, increments, CurrentCourseData.Def.MaxRewardID, whole, isForMembers);
    }

    protected void EvaluateCommunityPoints(bool counts)
    {
        (CommunityRewards, CompletedEvent) = (null, null);
        if (!counts) return;
        var community = NPCCommunityManager.Instance;
        community.GrantCommunityPoints(mode, CourseID, CurrentCourseData.TagList);
        CommunityRewards = community.TakeRewards(mode, out var completed);
        CompletedEvent = completed;
    }

    /// <summary>Gives what the run has earned, and shows it.</summary>
    protected void Confirm()
    {
        IsPlaying = false;
        GiveRewards();
        if (IsLearned)
            RewardManager.Instance.SetDonationMatchIVIBonusReward(ReceivedRewards, RidingHorse, mode,
                HxAnalytics.GameModeRewardReason(CourseID, true, PrevAttemptStarsEarned));
        GenericRewardsPopup.Launch(ReceivedRewards, skipLevelUp: true, RidingHorse);
    }

    /// <summary>Back to the choice of courses, or home when there is a new level to celebrate.</summary>
    protected void Exit()
    {
        if (IsChallenge)
        {
            NPCChallengerManager.Instance.ReturnToGame().Forget();
            return;
        }
        IsPlaying = false;
        RaceExit.Leave(selectScreen);
    }

    /// <summary>What the horse's talents add.</summary>
    protected abstract void AddTalents(RewardItemList rewards);
    /// <summary>To missions and achievements.</summary>
    protected abstract void TellCompleted(TDef course, int starIncrements);

    /// <summary>For a race whose pay is taken at home.</summary>
    public void Complete(string courseID, Difficulties difficulty, int starIncrements, RewardItemList rewards)
    {
        AddTalents(rewards);
        foreach (var course in Rows)
            if (course.ID == courseID && course.Difficulty == difficulty) TellCompleted(course, starIncrements);
    }

    void GiveRewards()
    {
        ToastsOverlay.Instance.PauseToasts(true);
        ReceivedRewards = RacePay.Take(RidingHorse);
        NPCChallengerManager.Instance.AddChallengeRewards(mode, RidingHorse, CourseID, PrevAttemptStarsEarned / INCREMENTS_PER_STAR,
            ReceivedRewards);
        AddTalents(ReceivedRewards);
        int points = NPCCommunityManager.Instance.GetPointsForAnimation(mode);
        if (points > 0) ReceivedRewards.AddReward(new(CurrencyType.CommunityPoints, points), false);
        TellCompleted(CurrentCourseData.Def, PrevAttemptStarsEarned);
    }
}
