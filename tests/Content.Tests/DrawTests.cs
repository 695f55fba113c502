namespace Content.Tests;

public class DrawTests
{
    [Theory]
    [InlineData("""[{"id": "bay", "tags": ["CoatBay"], "weighting": 3}]""", "all: at closet level 1 nothing is left")]
    [InlineData("""[{"id": "bay", "tags": ["CoatBay"], "weighting": 3}, {"id": "black", "minClosetLevel": 2, "weighting": 1}]""",
        "all: at closet level 1 nothing is left")]
    [InlineData("""[{"id": "bay", "tags": ["CoatBay"], "weighting": 3}, {"id": "black", "weighting": 1}]""", null)]
    public void Charms_that_leave_no_coat_to_draw_are_reported(string colours, string? fault)
    {
        var faults = Check(("HorseColourTable", colours),
            ("TagTable", """[{"tagID": "Coat"}, {"tagID": "CoatBay", "parents": ["Coat"]}]"""),
            ("GachaModifierTable", """
                [{"modifierID": "a", "modifierType": "WeightProportionAdded", "data01": -0.5, "tags01": ["CoatBay"]},
                {"modifierID": "b", "modifierType": "WeightProportionAdded", "data02": -0.5, "tags02": ["Coat"]}]
                """));
        if (fault == null) Assert.Empty(faults);
        else Assert.StartsWith(fault, faults[0], StringComparison.Ordinal);
    }

    [Fact]
    public void A_temperament_with_too_few_traits_to_draw_is_reported()
    {
        const string traits = """
            [{"attributeID": "social", "traitID": "a", "weighting": 1}, {"attributeID": "social", "traitID": "b", "minClosetLevel": 2,
                "weighting": 1}]
            """;
        Assert.StartsWith("social: it has too few traits at closet level 1",
            Assert.Single(Check(("HorseAttributeTable", """[{"id": "social", "weighting": 1}]"""), ("HorseTraitPoolTable", traits))),
            StringComparison.Ordinal);
    }

    static List<string> Check(params (string Name, string Rows)[] tables)
    {
        var read = tables.Append(("ClosetLevelDefTable", """[{"level": 1}, {"level": 2}]"""))
            .ToDictionary(table => table.Item1, table => BalancingFile.ReadTable(table.Item1, table.Item2)!);
        var faults = new List<string>();
        DrawChecks.Check(read, (_, row, what) => faults.Add($"{row}: {what}"));
        return faults;
    }
}
