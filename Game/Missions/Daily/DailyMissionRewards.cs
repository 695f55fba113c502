/// <summary>Gives the rewards for daily missions, each only once.</summary>
static class DailyMissionRewards
{
    /// <summary>The last one also gives the bonus.</summary>
    public static void Claim(MissionObjective objective)
    {
        var rewards = new RewardItemList();
        if (DailyMissionsManager.GetRewardForObjective(objective.ObjectiveID) != null) Pay(objective, rewards);
        if (DailyMissionsManager.Instance.HasCollectedAllDailyObjectives()) PayBonus(rewards);
        Show(rewards);
    }

    /// <summary>Gives all rewards that weren't claimed yet, if all missions are complete.</summary>
    public static void ClaimAll()
    {
        if (!DailyMissionsManager.HasCompletedAllDailyObjectives()) return;
        var rewards = new RewardItemList();
        foreach (var objective in DailyMissionsManager.Instance.GetObjectives()) Pay(objective, rewards);
        PayBonus(rewards);
        Show(rewards);
    }

    static void Pay(MissionObjective objective, RewardItemList rewards)
    {
        if (DailyMissionsManager.IsObjectiveRewardClaimed(objective.ObjectiveID)) return;
        DailyMissionsManager.Instance.SetClaimedObjectiveReward(objective.ObjectiveID);
        if (DailyMissionsManager.GetRewardForObjective(objective.ObjectiveID) is { } reward)
            Give(reward, RewardItem.RewardCategory.Normal, rewards);
    }

    static void PayBonus(RewardItemList rewards)
    {
        if (DailyMissionsManager.HasCollectedBonusReward()) return;
        DailyMissionsManager.Instance.SetClaimedBonusReward();
        if (DailyMissionsManager.Instance.GetBonusReward() is { } bonus) Give(bonus, RewardItem.RewardCategory.Bonus, rewards);
    }

    /// <summary>Freezes the counters until the popup animates the amounts.</summary>
    static void Give(RewardDef reward, RewardItem.RewardCategory category, RewardItemList rewards) => rewards.AddRewards(
        RewardManager.Instance.GiveReward(reward, suppressFrameUpdates: true, rewardCategory: category), addClosetXPEarnedFromItems: true);

    static void Show(RewardItemList rewards)
    {
        if (rewards.Rewards.Count > 0) GenericRewardsPopup.LaunchDailyMissionRewards(rewards);
    }
}
