/// <summary>Will welcome a new member.</summary>
static class SubscriptionConfirmedPopup
{
    public static void Launch(SubscriptionOfferType offerType, RewardItemList given) =>
        GenericRewardsPopup.Launch(given, skipLevelUp: false);
}
