using Quorvik.Core.KVS;
using Quorvik.Core.Logging;
using static NPCChallenger;

/// <summary>The rewards of challengers.</summary>
sealed partial class NPCChallengerManager
{
    /// <summary>The reward for this number of stars; null when there is none.</summary>
    public RewardItemList? GetRewards(GameMode mode, int stars)
    {
        if (GetRewardDef(mode, stars) is { } reward)
            return new(reward, 1, RewardItem.RewardCategory.Challenge, excludeAlreadyOwnedItems: false);
        Log.Error(LogID.NPC_CHALLENGERS, "No Reward ID for {0} at star count {1}", mode, stars);
        return null;
    }

    /// <summary>Rewards of the accepted challenge; computed for the required number of stars, not for the reached one.</summary>
    public RewardItemList GetRewardsForCurrentChallenge()
    {
        var rewards = new RewardItemList();
        if (m_currentChallenger is not { } current) return rewards;
        if (current.EnvironmentReward is { } found) rewards.AddReward(found, true);
        if (GetRewards(current.GameMode, current.StarGoal) is { } promised) rewards.AddRewards(promised, true);
        return rewards;
    }

    /// <summary>The reward of the course or competition itself for five stars; null when there is none.</summary>
    public RewardItemList? GetModeRewards(GameMode mode, string eventID)
    {
        // Unlike races, shows pay less amber and fewer scout tokens for fewer stars.
        if (mode == GameMode.StyleEvent)
            return GetEventDef<DressUpCompDef>(mode, eventID) is { } comp ? DressUpRewards.ForTarget(comp, isSubscriberEvent: false) : null;
        float share = TimeTrialManager.GetRewardMultiplierForStarIncrements(TimeTrialManager.TARGET_TIME_STAR_SCORE);
        var category = RewardItem.RewardCategory.Normal;
        string? rewardID = null;
        switch (mode)
        {
            case GameMode.TimeTrials: rewardID = GetEventDef<TimeTrialDef>(mode, eventID)?.MaxRewardID; break;
            case GameMode.BarrelRacing: rewardID = GetEventDef<BarrelRaceDef>(mode, eventID)?.MaxRewardID; break;
            case GameMode.FlagChase when GetEventDef<FlagChaseRaceDef>(mode, eventID) is { } race:
                rewardID = race.MaxRewardID;
                if (!race.IsSubscriberOnly) break;
                category = RewardItem.RewardCategory.VIP;
                share *= BalancingSettings.Instance.FlagChaseSettings.SubscriberRaceRewardsMultiplier;
                break;
        }
        return string.IsNullOrEmpty(rewardID) || RewardManager.Instance.GetRewardDef(rewardID) is not { } reward ? null
            : new(reward, share, category, excludeAlreadyOwnedItems: false);
    }

    /// <summary>Saves which items the accepted challenge has promised, in addition to the usual reward.</summary>
    public void NotePromisedFind(RecordMap<string, int> finds)
    {
        finds.Clear();
        if (m_currentChallenger?.EnvironmentReward is { } found) finds[found.ItemID] = found.Amount;
    }

    /// <summary>
    /// Gives the promised rewards for a number of stars from saved data, as the challenger may no longer exist after a restart.
    /// </summary>
    public RewardItemList GivePromised(GameMode mode, int stars, RecordMap<string, int> finds, PlayerHorseModel? horse, string reason)
    {
        var promised = GetRewards(mode, stars) ?? new();
        foreach (var (id, amount) in finds) promised.AddReward(new(id, amount, RewardItem.RewardCategory.Challenge), true);
        return RewardManager.Instance.GiveRewardItemList(promised, horse, mode, qem: reason);
    }

    /// <summary>
    /// Gives the challenger's reward and adds it to the list. Does nothing when there are too few stars or when the reward was given
    /// before.
    /// </summary>
    public void AddChallengeRewards(GameMode mode, PlayerHorseModel? horse, string eventID, int stars, RewardItemList rewards)
    {
        if (!IsCurrentChallengeCompleted(mode, eventID, stars) || m_currentChallenger is not { } current
            || current.ChallengeEntered == ChallengeState.Completed) return;
        string reason = HxAnalytics.ChallengerGameModeRewardReason(eventID, stars);
        UpdateCurrentChallengeState(mode, ChallengeState.Completed);
        if (BalancingManager.Get<ChallengerRewardsTable>().GetRewardDef(mode, current.StarGoal) is { } promised
            && RewardManager.Instance.GiveReward(promised.RewardID, horse, mode, suppressFrameUpdates: true,
                rewardCategory: RewardItem.RewardCategory.Challenge, rewardMultiplier: 1, qem: reason) is { } given)
            rewards.AddRewards(given, true);
        if (current.EnvironmentReward is not { } found) return;
        RewardManager.Instance.GiveRewardItem(found, horse, mode, reason);
        rewards.AddReward(found, true);
    }

    static RewardDef? GetRewardDef(GameMode mode, int stars) =>
        BalancingManager.Get<ChallengerRewardsTable>().GetRewardDef(mode, stars) is { } promised
            ? RewardManager.Instance.GetRewardDef(promised.RewardID) : null;
}
