using Quorvik.Core;

/// <summary>The items that can be found in a region, with their weights.</summary>
sealed class ZoneItemGachaTable(IEnumerable<ItemPickupGacha> rows)
{
    readonly ItemPickupGacha[] m_items = [.. rows.Where(row => row.Weight > 0)];

    /// <summary>The items that can appear as pickups.</summary>
    public IEnumerable<string> SpawnableItemIDs => m_items.Where(static row => row.CanSpawn).Select(static row => row.ItemID);

    /// <summary>Returns the probability (0 to 1) that a pickup is this item.</summary>
    public float GetSpawnChance(string itemID)
    {
        float weight = 0, sum = 0;
        foreach (var row in m_items)
        {
            if (!row.CanSpawn) continue;
            sum += row.Weight;
            if (row.ItemID == itemID) weight += row.Weight;
        }
        return sum > 0 ? weight / sum : 0;
    }

    /// <summary>Returns null if there are no items.</summary>
    public string? GetRandomItem() => Pick(static _ => true);

    /// <summary>Returns a random item of those that can appear as pickups.</summary>
    public string? GetRandomSpawnableItem() => Pick(static row => row.CanSpawn);

    string? Pick(Func<ItemPickupGacha, bool> counts)
    {
        float sum = 0;
        string? picked = null;
        foreach (var row in m_items)
        {
            if (!counts(row)) continue;
            sum += row.Weight;
            // Weighted random choice in a single pass: each item replaces the former choice with the probability weight / sum so far.
            if (Chance.Random.NextSingle() * sum < row.Weight) picked = row.ItemID;
        }
        return picked;
    }
}
