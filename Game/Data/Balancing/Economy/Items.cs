/// <summary>A type of item that the player can own.</summary>
sealed record Item
{
    public string ItemID { get; init; } = "";
    /// <summary>The name in analytics events; the item's ID unless the table sets another one.</summary>
    public string QemGUID { get => field.Length > 0 ? field : ItemID; init; } = "";
    /// <summary>The category of the item.</summary>
    public string Tag { get; init; } = "";
    public Rarity Rarity { get; init; }
    /// <summary>The price for one; empty when the item can't be bought.</summary>
    public string CostListID { get; init; } = "";
    public int ItemLimit { get; init; } = 1;
}

sealed class ItemTable() : ABalancingDataTable<Item>(row => row.ItemID);

/// <summary>An item that each new player gets.</summary>
sealed record StartingItem
{
    public string ItemID { get; init; } = "";
    public int Amount { get; init; } = 1;
    /// <summary>Players who have less get it again at the next start.</summary>
    public bool EnsureAlwaysOwned { get; init; }
}

sealed class StartingItemTable() : ABalancingDataTable<StartingItem>(row => row.ItemID);
