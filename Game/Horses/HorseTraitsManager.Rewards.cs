using Quorvik.Core.Logging;

/// What traits bring home.
sealed partial class HorseTraitsManager
{
    /// <summary>Gives what a trait finds beside a race, and adds it to the list.</summary>
    public void AddExtraTimeTrialRewards(RewardItemList receivedRewards) => AddExtraGameModeRewards(receivedRewards);
    public void AddExtraFlagChaseRewards(RewardItemList receivedRewards) => AddExtraGameModeRewards(receivedRewards);
    public void AddExtraBarrelRacingRewards(RewardItemList receivedRewards) => AddExtraGameModeRewards(receivedRewards);

    /// <summary>Returns the thing; null when there is none for the player's level.</summary>
    /// <param name="giveImmediately">Also gives it, and adds it to the rewards.</param>
    public string? ChooseRandomIngredientForCompletingGameMode(HorseTrait trait, RewardItemList? receivedRewards, bool giveImmediately,
        PlayerHorseModel horse)
    {
        var options = BalancingManager.Get<IngredientFromGameModeTraitGachaTable>()
            .GetOptionsForLevel(PlayerXPManager.Instance.GetPlayerLevel());
        int index = Utils.GetRandomWeightedIndex([.. options.Select(option => option.Weight)], out _);
        if (index < 0) return null;
        string itemID = options[index].ItemID;
        if (!giveImmediately) return itemID;
        int amount = (int)MathF.Floor(trait.GetEffectValue(1));
        Inventory.Instance.IncrementItem(itemID, amount, HxAnalytics.QemInfo.ForHorse(Reason, horse.ID),
            HxQemTracking.GetItemQemString(itemID));
        receivedRewards?.AddReward(new(itemID, amount, RewardItem.RewardCategory.Normal), true);
        Log.Info(LogID.TRAITS, "Game Mode completion gave {0}x {1}", amount, itemID);
        return itemID;
    }

    void AddExtraGameModeRewards(RewardItemList receivedRewards)
    {
        if (RiddenHorse is not { } horse) return;
        foreach (var (_, trait) in TraitsOf(horse, HorseTraitEffect.IngredientsFromGameMode))
            ChooseRandomIngredientForCompletingGameMode(trait, receivedRewards, true, horse);
    }
}
