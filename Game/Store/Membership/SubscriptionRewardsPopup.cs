/// <summary>Will show what a member has got for her days.</summary>
static class SubscriptionRewardsPopup
{
    public static void Launch(RewardItemList rewards) => GenericRewardsPopup.Launch(rewards, skipLevelUp: false);
}
