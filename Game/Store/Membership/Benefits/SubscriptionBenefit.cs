/// <summary>The benefits of the membership.</summary>
enum SubscriptionBenefit
{
    UNKNOWN = -1, DailyPC = 1, InstantBefriend, RehabStall, BefriendExtra, BonusStables, ScoutToken, CharmSlot, CommunityBonusRewards,
    ExtraCooldownIngredients, LumpSumPC, NoAds, ExclusiveCosmetics, ExclusiveRaces, TradingBonus, StableHandSlots,
}
