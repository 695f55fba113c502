namespace Content;

/// <summary>Finds prices, limits, targets and names that would cause errors in the game.</summary>
static class EconomyChecks
{
    /// <param name="textKeys">The keys of all texts; null if they aren't known.</param>
    /// <param name="fault">Called with the table, the row and the error.</param>
    public static void Check(IReadOnlyDictionary<string, ABalancingDataTable> tables, IReadOnlySet<string>? textKeys,
        Action<string, string, string> fault)
    {
        foreach (var cost in Rows<InventoryCostTable, InventoryCost>(tables))
        {
            if (cost.Amount < 0) fault(nameof(InventoryCostTable), cost.CostID, "a price below 0 would give money away");
            if (cost.Currency == CurrencyType.None == (cost.ItemID.Length == 0))
                fault(nameof(InventoryCostTable), cost.CostID, "a price takes either a currency or an item");
        }
        foreach (var item in Rows<ItemTable, Item>(tables))
        {
            if (item.ItemLimit < 1) fault(nameof(ItemTable), item.ItemID, "the limit must be at least 1");
            if (textKeys != null && !IsWorn(item) && !textKeys.Contains($"item.name.{item.ItemID}"))
                fault(nameof(ItemTable), item.ItemID, $"it has no name: there is no text \"item.name.{item.ItemID}\"");
        }
        foreach (var (name, table) in tables)
            if (table is IObjectiveTable { Objectives: var objectives })
                foreach (var objective in objectives.Where(objective => objective.Target < 1))
                    fault(name, objective.ID, "it asks for less than 1, and would be done before it began");
        CheckTrades(tables, fault);
        int levels = Rows<BondLevelDefTable, BondLevelDef>(tables).Count;
        foreach (var sticker in Rows<StickerDefTable, StickerDef>(tables))
            if (levels > 0 && sticker.Weights.Count != levels)
                fault(nameof(StickerDefTable), sticker.StickerID, $"it needs a weight for each of the {levels} bond levels");
    }

    /// <summary>Checks that everything a trade asks for has a price for the missing items; without one, they would be free.</summary>
    static void CheckTrades(IReadOnlyDictionary<string, ABalancingDataTable> tables, Action<string, string, string> fault)
    {
        var parents = Rows<TagTable, TagDef>(tables).DistinctBy(static tag => tag.TagID).ToDictionary(static tag =>
            tag.TagID, static tag => tag.Parents);
        var costs = Rows<TradeMissingItemCostTable, TradeMissingItemCost>(tables);
        foreach (var trade in Rows<TradeDefTable, TradeDef>(tables))
            foreach (var (itemID, quantity) in trade.InputItems)
            {
                if (quantity < 1) fault(nameof(TradeDefTable), trade.ID, $"it asks for {quantity} of {itemID}");
                if (Rows<ItemTable, Item>(tables).FirstOrDefault(item => item.ItemID == itemID) is not { } item) continue;
                // The first matching tag is used, whether it has a price or not.
                string? kind = costs.FirstOrDefault(cost => IsOfType(item.Tag, cost.Tag, parents))?.Tag;
                if (!costs.Any(cost => cost.Tag == kind && cost.Rarity == item.Rarity && cost.PCCostPerItemCount > 0))
                    fault(nameof(TradeDefTable), trade.ID, $"who lacks {itemID} would get it for nothing: it has no price");
            }
    }

    static bool IsOfType(string tag, string other, IReadOnlyDictionary<string, IReadOnlyList<string>> parents) =>
        tag == other || parents.TryGetValue(tag, out var above) && above.Any(parent => IsOfType(parent, other, parents));

    /// <summary>Items that are worn have the name of their cosmetic.</summary>
    static bool IsWorn(Item item) => item.Tag is TagManager.TAG_AVATAR_COSMETIC_ITEM or TagManager.TAG_HORSE_COSMETIC_ITEM;

    static IReadOnlyList<TRow> Rows<TTable, TRow>(IReadOnlyDictionary<string, ABalancingDataTable> tables)
        where TTable : ABalancingDataTable<TRow> where TRow : class =>
        tables.GetValueOrDefault(typeof(TTable).Name) is TTable table ? table.Rows : [];
}
