/// <summary>One part of a price: an amount of a currency or of an item.</summary>
sealed record InventoryCost
{
    public string CostID { get; init; } = "";
    public CurrencyType Currency { get; init; }
    /// <summary>Used when the currency is None.</summary>
    public string ItemID { get; init; } = "";
    public int Amount { get; init; }

    public override string ToString() => this switch
    {
        { Currency: not CurrencyType.None } => $"{Currency} Currency: {Amount}",
        { ItemID.Length: 0 } => "<Invalid. Missing cost type>",
        _ => $"{ItemID}: {Amount}",
    };
}

sealed class InventoryCostTable() : ABalancingDataTable<InventoryCost>(row => row.CostID);

/// <summary>A price, made of several costs.</summary>
sealed record InventoryCostList
{
    public string CostListID { get; init; } = "";
    public IReadOnlyList<string> CostIDs { get; init; } = [];

    /// <summary>Returns null when a part of the price is missing from the table, so that nothing is sold too cheaply.</summary>
    public List<InventoryCost>? GetCosts()
    {
        var table = BalancingManager.Get<InventoryCostTable>();
        var costs = new List<InventoryCost>(CostIDs.Count);
        foreach (string id in CostIDs)
        {
            if (table.Get(id) is not { } cost) return null;
            costs.Add(cost);
        }
        return costs;
    }

    /// <summary>
    /// Like GetCosts, but with only one entry for each currency and item, which has the total amount. Null when GetCosts is null.
    /// </summary>
    public List<InventoryCost>? GetTotalCosts() =>
        GetCosts()?.GroupBy(cost => (cost.Currency, cost.ItemID)).Select(same => same.First() with { Amount = Sum(same) }).ToList();

    /// <summary>The total for each currency. Null when GetCosts is null.</summary>
    public Dictionary<CurrencyType, int>? GetTotalCurrencyCosts() => Total(cost => cost.Currency, CurrencyType.None);
    public Dictionary<string, int>? GetTotalItemCosts() => Total(cost => cost.ItemID, "");

    Dictionary<T, int>? Total<T>(Func<InventoryCost, T> what, T nothing) where T : notnull =>
        GetCosts()?.Where(cost => !what(cost).Equals(nothing)).GroupBy(what).ToDictionary(same => same.Key, Sum);

    static int Sum(IEnumerable<InventoryCost> costs) => (int)Math.Min(costs.Sum(cost => (long)cost.Amount), int.MaxValue);

    public override string ToString() => CostIDs.Count == 0 ? "Empty" : string.Join(", ", CostIDs);
}

sealed class InventoryCostListTable() : ABalancingDataTable<InventoryCostList>(row => row.CostListID);

/// <summary>Texts for currencies.</summary>
static class CurrencyTypeLocalisation
{
    /// <summary>The text key of the currency's name; empty for currencies that are only shown as an icon.</summary>
    public static string GetLocalisationKey(CurrencyType type) => type switch
    {
        CurrencyType.Soft => "core.currency_name_1",
        CurrencyType.Premium => "core.currency_name_2",
        CurrencyType.Scout => "core.currency_name_3",
        _ => "",
    };

    /// <summary>A text format for an amount with the currency's icon.</summary>
    public static string GetInlineImageFormat(CurrencyType type) => type switch
    {
        CurrencyType.Soft => "<img=SoftCurrency/> {0:N0}",
        CurrencyType.Premium => "<img=PremiumCurrency/> {0:N0}",
        CurrencyType.Scout => "<img=ScoutEnergy/> {0:N0}",
        CurrencyType.CommunityPoints => "<img=CommunityPoints/> {0:N0}",
        _ => "{0:N0}",
    };
}
