/// <summary>A kind of thing that the player can hold.</summary>
sealed record Item
{
    public string ItemID { get; init; } = "";
    /// <summary>What statistics call it; its id, unless the table says otherwise.</summary>
    public string QemGUID { get => field.Length > 0 ? field : ItemID; init; } = "";
    /// <summary>What kind of thing it is.</summary>
    public string Tag { get; init; } = "";
    public Rarity Rarity { get; init; }
    /// <summary>The price of one; empty for what can't be bought.</summary>
    public string CostListID { get; init; } = "";
    public int ItemLimit { get; init; } = 1;
}

sealed class ItemTable() : ABalancingDataTable<Item>(row => row.ItemID);

/// <summary>What a new player has.</summary>
sealed record StartingItem
{
    public string ItemID { get; init; } = "";
    public int Amount { get; init; } = 1;
    /// <summary>Whoever has less gets it again at the next start.</summary>
    public bool EnsureAlwaysOwned { get; init; }
}

sealed class StartingItemTable() : ABalancingDataTable<StartingItem>(row => row.ItemID);
