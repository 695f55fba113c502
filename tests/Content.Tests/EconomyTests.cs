namespace Content.Tests;

public class EconomyTests
{
    [Theory]
    [InlineData("InventoryCostTable", """[{"costID": "gift", "currency": "Soft", "amount": -5}]""", "gift: a price below 0")]
    [InlineData("InventoryCostTable", """[{"costID": "air", "amount": 5}]""", "air: a price takes either")]
    [InlineData("ItemTable", """[{"itemID": "oats", "itemLimit": 0}]""", "oats: the limit must be at least 1")]
    [InlineData("ItemTable", """[{"itemID": "oast", "itemLimit": 1}]""", "oast: it has no name")]
    [InlineData("StickerDefTable", """[{"stickerID": "fox", "itemID": "oats", "weights": [1]}]""",
        "fox: it needs a weight for each of the 2")]
    [InlineData("EarnStarsObjectiveTable", """[{"id": "stars_0", "starIncrements": 4}]""", "stars_0: it asks for less than 1")]
    [InlineData("TradeDefTable", """[{"id": "cake", "inputItems": [{"ItemID": "pearl", "Quantity": 2}]}]""",
        "cake: who lacks pearl would get it for nothing")]
    public void Economy_tables_with_impossible_values_are_reported(string table, string rows, string fault)
    {
        var tables = new Dictionary<string, ABalancingDataTable>
        {
            ["BondLevelDefTable"] = BalancingFile.ReadTable("BondLevelDefTable", """[{"level": 1}, {"level": 2}]""")!,
            ["ItemTable"] = BalancingFile.ReadTable("ItemTable",
                """[{"itemID": "pearl", "tag": "Ingredient", "rarity": "Epic"}]""")!,
            ["TradeMissingItemCostTable"] = BalancingFile.ReadTable("TradeMissingItemCostTable",
                """[{"tag": "Ingredient", "rarity": "Common", "pcCostPerItemCount": 1}]""")!,
            [table] = BalancingFile.ReadTable(table, rows)!,
        };
        var faults = new List<string>();
        var texts = new HashSet<string> { "item.name.oats", "item.name.pearl" };
        EconomyChecks.Check(tables, texts, (_, row, what) => faults.Add($"{row}: {what}"));
        Assert.StartsWith(fault, Assert.Single(faults), StringComparison.Ordinal);
    }
}
