using Quorvik.Core.Logging;

/// <summary>Computes the price of missing items and the places where they are found.</summary>
sealed partial class TradingManager
{
    readonly List<MissingItemCosts> m_missingItemCosts = [];

    /// <summary>The price in amber for one item of a category, by rarity.</summary>
    sealed class MissingItemCosts
    {
        public string Tag { get; init; } = "";
        public Dictionary<Rarity, int> Costs { get; } = [];
    }

    public readonly record struct MissingItem(Item Item, int QuantityMissing);

    /// <summary>A region (as a bit mask with one bit) and the probability that an item found there is the requested one.</summary>
    public readonly record struct ZoneChance(uint ZoneMask, float Chance);

    public List<MissingItem> GetMissingItems(TradeDef trade, bool includeItemsPlayerHasEnoughOf)
    {
        var missing = new List<MissingItem>();
        foreach (var (itemID, quantity) in trade.InputItems)
        {
            int lack = quantity - Inventory.Instance.GetItemCount(itemID);
            if ((lack > 0 || includeItemsPlayerHasEnoughOf) && BalancingManager.Get<ItemTable>().Get(itemID) is { } item)
                missing.Add(new(item, Math.Max(lack, 0)));
        }
        return missing;
    }

    /// <summary>The price in amber. The first matching category is used.</summary>
    public int GetMissingItemCost(string tag, Rarity rarity, int quantity)
    {
        if (m_missingItemCosts.Find(entry => TagManager.IsTagOfType(tag, entry.Tag)) is { } costs
            && costs.Costs.TryGetValue(rarity, out int cost)) return quantity * cost;
        Log.Error(LogID.TRADING, "Couldn't find MissingItem cost for Tag: {0}, Rarity: {1}", tag, rarity);
        return 0;
    }

    public int GetPCCostOfMissingItem(MissingItem missing) =>
        GetMissingItemCost(missing.Item.Tag, missing.Item.Rarity, missing.QuantityMissing);
    public int GetPCCostOfMissingItems(IEnumerable<MissingItem> missing) => missing.Sum(GetPCCostOfMissingItem);

    /// <summary>Buys only the missing items; the player still has to trade.</summary>
    public void PurchaseMissingItems(TradeDef trade)
    {
        var missing = GetMissingItems(trade, includeItemsPlayerHasEnoughOf: false);
        if (!Inventory.Instance.CanAfford(CurrencyType.Premium, GetPCCostOfMissingItems(missing)))
        {
            Log.Error(LogID.TRADING, "Attempting to buy missing items for PC they can't afford");
            return;
        }
        foreach (var one in missing)
        {
            string name = HxQemTracking.GetItemQemString(one.Item);
            Inventory.Instance.IncrementCurrency(
                CurrencyType.Premium, -GetPCCostOfMissingItem(one), HxAnalytics.QemInfo.ForPurchaseItem(name));
            Inventory.Instance.IncrementItem(one.Item.ItemID, one.QuantityMissing, PurchaseReason, name);
        }
    }

    /// <summary>The best region to look for an item; null when it can't be found on the ground.</summary>
    /// <param name="zoneToChance">All regions with the item: unlocked ones first, then by probability.</param>
    public string? GetHighestChanceZoneItemCanBeFound(Item item, out List<ZoneChance> zoneToChance)
    {
        zoneToChance = [];
        if (TagManager.IsTagOfType(item.Tag, TagManager.TAG_COOLDOWN_INGREDIENT))
        {
            string? grows = CooldownIngredientManager.Instance.GetZoneItemIsCollectedFrom(item.ItemID);
            if (string.IsNullOrEmpty(grows) || BalancingManager.Get<LocationDefTable>().Get(grows) is not { } location) return null;
            zoneToChance.Add(new(ZoneManager.Instance.GetLocationMask(location.LocationID), 1));
            return location.LocationID;
        }
        foreach (var (zoneMask, found) in ZoneManager.Instance.ZoneItemGachaTables)
        {
            float chance = found.GetSpawnChance(item.ItemID);
            if (chance > 0) zoneToChance.Add(new(zoneMask, chance));
        }
        if (zoneToChance.Count == 0) return null;
        zoneToChance.Sort(static (a, b) =>
        {
            bool isOpenA = UnlocksManager.Instance.IsLocationUnlocked(a.ZoneMask);
            bool isOpenB = UnlocksManager.Instance.IsLocationUnlocked(b.ZoneMask);
            if (isOpenA != isOpenB) return isOpenA ? -1 : 1;
            return a.Chance != b.Chance ? b.Chance.CompareTo(a.Chance) : a.ZoneMask.CompareTo(b.ZoneMask);
        });
        return ZoneManager.Instance.GetLocationID(new(zoneToChance[0].ZoneMask));
    }

    void CollectMissingItemCosts()
    {
        m_missingItemCosts.Clear();
        foreach (var row in BalancingManager.Get<TradeMissingItemCostTable>().Rows)
        {
            var costs = m_missingItemCosts.Find(entry => entry.Tag == row.Tag);
            if (costs == null) m_missingItemCosts.Add(costs = new() { Tag = row.Tag });
            costs.Costs[row.Rarity] = row.PCCostPerItemCount;
        }
    }
}
