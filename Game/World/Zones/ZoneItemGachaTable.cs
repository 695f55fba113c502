using Quorvik.Core;

/// <summary>What can be picked up in one location; what weighs more comes more often.</summary>
sealed class ZoneItemGachaTable(IEnumerable<ItemPickupGacha> rows)
{
    readonly ItemPickupGacha[] m_items = [.. rows.Where(row => row.Weight > 0)];

    /// <summary>What may lie on the way.</summary>
    public IEnumerable<string> SpawnableItemIDs => m_items.Where(static row => row.CanSpawn).Select(static row => row.ItemID);

    /// <summary>How likely this is what lies on the way, from 0 to 1.</summary>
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

    /// <summary>Null when there is nothing.</summary>
    public string? GetRandomItem() => Pick(static _ => true);

    /// <summary>Only of what may lie on the way.</summary>
    public string? GetRandomSpawnableItem() => Pick(static row => row.CanSpawn);

    string? Pick(Func<ItemPickupGacha, bool> counts)
    {
        float sum = 0;
        string? picked = null;
        foreach (var row in m_items)
        {
            if (!counts(row)) continue;
            sum += row.Weight;
            // Each one takes the place of all before it as often as its share in the sum so far.
            if (Chance.Random.NextSingle() * sum < row.Weight) picked = row.ItemID;
        }
        return picked;
    }
}
