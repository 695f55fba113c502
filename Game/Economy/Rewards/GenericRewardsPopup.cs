using Quorvik.TreeFlowManager;

/// <summary>Will deal out what the player has just got, card by card.</summary>
static class GenericRewardsPopup
{
    public sealed record ContextData(RewardItemList RewardList)
    {
        public bool StoryMissionRewards { get; init; }
        public bool DailyMissionRewards { get; init; }
        /// <summary>Whoever opens the popup shows new levels by itself.</summary>
        public bool SkipLevelUp { get; init; }
    }

    public static void Launch(ContextData data) => FlowManager.Instance.ReliableTriggerWithContext("GenericRewardsPopup", data);
    public static void Launch(RewardItemList rewardList, bool skipLevelUp) =>
        Launch(new ContextData(rewardList) { SkipLevelUp = skipLevelUp });
    public static void LaunchStoryMissionRewards(RewardItemList rewardList) =>
        Launch(new ContextData(rewardList) { StoryMissionRewards = true });
    public static void LaunchDailyMissionRewards(RewardItemList rewardList) =>
        Launch(new ContextData(rewardList) { DailyMissionRewards = true });

    public static void LaunchPurchasedHorseStalls(int numStandardStalls, int numVIPStalls)
    {
        var stalls = new RewardItemList();
        if (numStandardStalls > 0) stalls.AddReward(new(HorseStallsModel.HorseStallType.Standard), true);
        if (numVIPStalls > 0) stalls.AddReward(new(HorseStallsModel.HorseStallType.StandardSubscriber), true);
        Launch(stalls, skipLevelUp: false);
    }
}
