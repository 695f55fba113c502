/// <summary>Decides which traits show a badge because they can be improved.</summary>
sealed partial class HorseTraitsManager
{
    static HorseTraitLevelUpTasksManager Tasks => HorseTraitLevelUpTasksManager.Instance;

    /// <summary>Whether the trait can be improved now, and whether the player has the required item.</summary>
    public void ShouldTraitBadgeForLevelUp(HorseModel.HorseTraitState trait, out bool readyAndHasItem, out bool readyWithoutItem)
    {
        readyAndHasItem = readyWithoutItem = false;
        if (!trait.IsMaxLevel && trait.Horse is PlayerHorseModel horse) GetReady(horse, trait, out readyAndHasItem, out readyWithoutItem);
    }

    /// <summary>Called when the player has looked at the trait.</summary>
    public void DismissTraitLevelUpBadge(HorseModel.HorseTraitState trait)
    {
        if (trait.IsMaxLevel || trait.Horse is not PlayerHorseModel horse
            || Tasks.GetLevelUpTask(horse.ID, trait.TraitIndex)?.IsComplete() != true) return;
        trait.TaskCompleteBadgeDismissed = true;
        if (Inventory.Instance.HasItemCount(trait.LevelUpCostItemID, trait.LevelUpCostItemAmount)) trait.ItemReadyBadgeDismissed = true;
    }

    /// <summary>Whether any trait can be improved that the player hasn't looked at yet, with and without the required item.</summary>
    public bool AnyHorseHasTraitToBadgeForLevelUp(out bool anyReadyAndHasItem, out bool anyReadyWithoutItem)
    {
        anyReadyAndHasItem = anyReadyWithoutItem = false;
        foreach (var horse in PlayerHorseManager.HorseCollection.OwnedHorses.Values)
        {
            foreach (var trait in horse.Traits)
            {
                if (trait.IsMaxLevel) continue;
                GetReady(horse, trait, out bool withItem, out bool withoutItem);
                anyReadyAndHasItem |= withItem && !trait.ItemReadyBadgeDismissed;
                anyReadyWithoutItem |= withoutItem && !trait.TaskCompleteBadgeDismissed;
                if (anyReadyAndHasItem) return true;
            }
        }
        return anyReadyWithoutItem;
    }

    static void GetReady(PlayerHorseModel horse, HorseModel.HorseTraitState trait, out bool readyAndHasItem, out bool readyWithoutItem)
    {
        if (string.IsNullOrEmpty(trait.LevelUpCostItemID)) Tasks.ChooseNewTraitLevelUpCost(horse, trait.TraitIndex);
        readyWithoutItem = Tasks.CanLevelUp(horse, trait.TraitIndex);
        readyAndHasItem = readyWithoutItem && Inventory.Instance.HasItemCount(trait.LevelUpCostItemID, trait.LevelUpCostItemAmount);
    }
}
