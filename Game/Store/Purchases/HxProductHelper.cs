/// <summary>Determines the bonus for a purchase.</summary>
static class HxProductHelper
{
    public enum BonusRewardType { None, Standard, FirstPurchase }

    /// <summary>Returns the first-purchase bonus until it was claimed, then the normal one; null if there is none.</summary>
    public static RewardDef? GetBonusReward(HxStoreProduct product, out BonusRewardType bonusType)
    {
        var rewards = BalancingManager.Get<RewardTable>();
        if (!GameState.Instance.PurchaseModel.HasFirstPurchaseBeenClaimed(product.Id)
            && rewards.TryGet(product.FirstPurchaseRewardID, out var reward)) bonusType = BonusRewardType.FirstPurchase;
        else bonusType = rewards.TryGet(product.BonusRewardID, out reward) ? BonusRewardType.Standard : BonusRewardType.None;
        return reward;
    }
}
