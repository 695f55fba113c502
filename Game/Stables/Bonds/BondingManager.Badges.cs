/// <summary>Decides which horses are ready for the next bond level, and which labels and borders are new to the player.</summary>
sealed partial class BondingManager
{
    static GlobalHorseBondModel Seen => GameState.Instance.GlobalHorseBondInfo;
    static BondHorseLabelsTable Labels => BalancingManager.Get<BondHorseLabelsTable>();

    public void ShouldBadgeForLevelUp(PlayerHorseModel horse, out bool readyWithItem, out bool readyWithoutItem)
    {
        readyWithoutItem = CanLevelUp(horse);
        readyWithItem = readyWithoutItem && HasGiftFor(horse);
    }

    /// <summary>
    /// Whether the bond level of any horse can be raised that the player hasn't looked at yet, with and without the required item.
    /// </summary>
    public bool AnyHorseHasBondToBadgeForLevelUp(out bool anyReadyAndHasItem, out bool anyReadyWithoutItem)
    {
        anyReadyAndHasItem = anyReadyWithoutItem = false;
        foreach (var horse in PlayerHorseManager.HorseCollection.OwnedHorses.Values)
        {
            ShouldBadgeForLevelUp(horse, out bool withItem, out bool withoutItem);
            anyReadyAndHasItem |= withItem && !horse.BondLevelUpReadyBadgeDismissed;
            anyReadyWithoutItem |= withoutItem && !horse.BondLevelUpXPBadgeDismissed;
            if (anyReadyAndHasItem) break;
        }
        return anyReadyAndHasItem || anyReadyWithoutItem;
    }

    /// <summary>Called when the player has seen that the bond level can be raised.</summary>
    public void DismissBondLevelUpBadge(PlayerHorseModel horse)
    {
        if (!CanLevelUp(horse)) return;
        horse.BondLevelUpXPBadgeDismissed = true;
        if (HasGiftFor(horse)) horse.BondLevelUpReadyBadgeDismissed = true;
    }

    /// <summary>Whether there are labels or borders that the player hasn't seen yet.</summary>
    public static bool ShowNewAnyBadge(PlayerHorseModel horse, string label = "", string border = "") =>
        ShowNewLabelsBadge(horse, label) || ShowNewBordersBadge(horse, border);

    /// <summary>Without a label, checks whether any label is new. With a label, the caller shows it, so it is marked as seen.</summary>
    public static bool ShowNewLabelsBadge(PlayerHorseModel horse, string label = "")
    {
        if (horse.BondLevel <= 1) return false;
        if (label.Length == 0)
        {
            foreach (var row in Labels.Rows)
                if (row.LabelKey.Length > 0 && IsReward(row, horse)
                    && (!Seen.IsPreviouslySeenLabel(row.Guid) || !horse.HasSeenBondLevelLabelsRewards(row.BondLevelRequirement)))
                    return true;
            return false;
        }
        if (!Labels.TryGet(label, out var asked) || asked.BondLevelRequirement > horse.BondLevel) return false;
        if (Seen.IsPreviouslySeenLabel(asked.Guid)) return !horse.HasSeenBondLevelLabelsRewards(asked.BondLevelRequirement);
        Seen.AddSeenLabel(asked.Guid);
        return true;
    }

    /// <summary>Works like ShowNewLabelsBadge.</summary>
    public static bool ShowNewBordersBadge(PlayerHorseModel horse, string border = "")
    {
        if (horse.BondLevel <= 1) return false;
        if (border.Length == 0)
        {
            foreach (var row in Labels.Rows)
                if (row.BorderID.Length > 0 && IsReward(row, horse)
                    && (!Seen.IsPreviouslySeenBorders(row.BorderID) || !horse.HasSeenBondLevelBordersRewards(row.BondLevelRequirement)))
                    return true;
            return false;
        }
        if (Labels.TryGetLevelDefForBorder(border) is not { } asked || asked.BondLevelRequirement > horse.BondLevel) return false;
        if (Seen.IsPreviouslySeenBorders(border)) return !horse.HasSeenBondLevelBordersRewards(asked.BondLevelRequirement);
        Seen.AddSeenBorder(border);
        return true;
    }

    /// <summary>Labels that all horses have from the start aren't new.</summary>
    static bool IsReward(BondHorseLabelDef row, PlayerHorseModel horse) =>
        row.BondLevelRequirement > 1 && row.BondLevelRequirement <= horse.BondLevel;

    static bool HasGiftFor(PlayerHorseModel horse) =>
        Inventory.Instance.HasItemCount(horse.BondLevelUpCostItemID, horse.BondLevelUpCostAmount);
}
