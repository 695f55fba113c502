/// <summary>The plants that the player tracks on the map, and how many of them are needed.</summary>
partial class ScoutingManager
{
    (string ItemID, int Amount) m_missing;

    /// <summary>Returns the herb that the player tracks; null if there is none.</summary>
    public string? GetTrackedCooldownItemID() => Session?.TrackedCooldownItemID;
    public void SetTrackedCooldownItem(string? itemID) => Session?.TrackedCooldownItemID = itemID;

    /// <summary>Called when a popup has told the player how many of an item are needed. The ride then counts them.</summary>
    public void SetMissing(string itemID, int amount) => m_missing = (itemID, amount);

    /// <summary>
    /// Returns how many of this item the player needs: as many as the last popup said, or as many as a gift for which a horse is waiting.
    /// Returns 0 if it isn't needed.
    /// </summary>
    public int CountNeeded(string itemID) => m_missing.ItemID == itemID ? m_missing.Amount
        : PlayerHorseManager.Instance.GetOwnedHorses().Values
            .Where(horse => horse.BondLevelUpCostItemID == itemID && BondingManager.CanLevelUp(horse))
            .Select(static horse => horse.BondLevelUpCostAmount).DefaultIfEmpty().Max();

    /// <summary>Counts plants no longer when the player has used them.</summary>
    void OnItemCountChanged(string itemID, int change, int count)
    {
        if (change < 0 && m_missing.ItemID == itemID) m_missing = default;
    }
}
