using System.Text.Json;

namespace Content.Tests;

public class TableTests
{
    [Theory]
    [InlineData("""[{"id": 1, "itemID": "oats", "gifts": [{"ItemID": "hay"}], "itemIDs": ["hay", "", "straw"], "nameKey": "hello"}]""",
        null)]
    [InlineData("""[{"id": "a"}, {"id": "b"}, {"id": "a"}]""", "T, row 3, id: \"a\" is taken by an earlier row")]
    [InlineData("""[{"id": "a", "gifts": [{}, {"bonusItemID": "oast"}]}]""",
        "T, row 1 (a), gifts[1].bonusItemID: ItemTable has no \"oast\"")]
    [InlineData("""[{"id": "a", "itemIDs": ["oats", "oast"]}]""", "T, row 1 (a), itemIDs[1]: ItemTable has no \"oast\"")]
    [InlineData("""[{"id": "a", "attributeIDs": ["", ""], "traits": [{}]}]""",
        "T, row 1 (a), traits: has 1 entries; every horse has 2")]
    [InlineData("""[{"id": "a", "nameKey": "hullo"}]""", "T, row 1 (a), nameKey: there is no text \"hullo\"")]
    public void An_error_in_a_table_names_file_row_and_field(string rows, string? fault)
    {
        var faults = new List<string>();
        var checks = new TableChecks((file, row, field, what) => faults.Add($"{file}, {row}, {field}: {what}"))
        {
            TextKeys = new HashSet<string> { "hello" },
        };
        var table = JsonDocument.Parse(rows).RootElement;
        checks.CollectIds("ItemTable", "I", ["oats", "hay"]);
        checks.CollectIds("ItemTable@straw_week", "I2", ["oats", "straw"]);
        checks.CollectIds("Table", "T", table.EnumerateArray().Select(row => row.GetProperty("id").ToString()));
        checks.Check("T", table);
        Assert.Equal(fault == null ? [] : [fault], faults);
    }
}
