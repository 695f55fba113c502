/// <summary>What comes on top of a purchase.</summary>
static class HxProductHelper
{
    public enum BonusRewardType { None, Standard, FirstPurchase }

    /// <summary>The bonus of the first purchase until it is claimed, then the usual one; null for none.</summary>
    public static RewardDef? GetBonusReward(HxStoreProduct product, out BonusRewardType bonusType)
    {
        var rewards = BalancingManager.Get<RewardTable>();
        if (!GameState.Instance.PurchaseModel.HasFirstPurchaseBeenClaimed(product.Id)
            && rewards.TryGet(product.FirstPurchaseRewardID, out var reward)) bonusType = BonusRewardType.FirstPurchase;
        else bonusType = rewards.TryGet(product.BonusRewardID, out reward) ? BonusRewardType.Standard : BonusRewardType.None;
        return reward;
    }
}
