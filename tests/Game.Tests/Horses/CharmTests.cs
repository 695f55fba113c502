public class CharmTests
{
    [Theory]
    [InlineData("WeightProportionAdded", -1, 0.5f, "charm-block", "charm-increase")]
    [InlineData("WeightProportionAdded", -0.5f, -0.999f, "charm-decrease", "charm-decrease")]
    [InlineData("ExtraHorsePullCount", 1, 0, "charm-additional", "charm-additional")]
    [InlineData("PullFromBlonde", 1, 0, "charm-unlock", "charm-unlock")]
    [InlineData("None", 1, 0, null, null)]
    public void The_background_of_a_charm_shows_its_type_of_effect(string type, float first, float second, string? back, string? other)
    {
        using var app = new TestApp();
        var cards = new HorseGachaIconDatabase();
        var charm = new GachaModifier { ModifierType = Enum.Parse<GachaModifierType>(type), Data01 = first, Data02 = second };
        Assert.Equal((back, other), (Name(firstData: true), Name(firstData: false)));

        string? Name(bool firstData) => cards.GetBackingSpriteForGachaModifier(charm, firstData)?.AssetName["icon/".Length..];
    }
}
