using Game;

public class HorseLooksTests
{
    static async Task ReadTables()
    {
        Scenes.Kept.Add(new SceneObject("Managers") { new BalancingManager() });
        await Quorvik.Assets.AssetBundleManager.Initialise();
        await BalancingManager.Instance.Initialise(ABTestingManager.Instance);
    }

    static HorseLook LookOf(string id) => HorseLooks.Saddled(BalancingManager.Get<CustomHorseTable>().Get(id)!.Make(1));

    [Fact]
    public void Horses_of_the_story_look_as_they_are_told_of()
    {
        using var app = new TestApp();
        App.Wait(ReadTables());

        var (hazel, moth, pebble, barnaby) = (LookOf("hazel"), LookOf("moth"), LookOf("pebble"), LookOf("barnaby"));
        // Her one sock is on the near hind.
        Assert.True(hazel is { Coat: { Pigment: Pigment.Bay, Star: > 0, Stripe: 0, Socks: { X: 0, Y: 0, Z: 0, W: > 0 } }, Shape.Pony: 0 });
        Assert.True(moth is { Coat.Grey: > 0, Shape.Pony: > 0 });
        Assert.True(pebble is { Coat.Dun: true } && pebble.Shape.Pony > moth.Shape.Pony);
        Assert.True(barnaby is { Coat.Pigment: Pigment.Black, Mane: ManeStyle.Hogged });
    }

    /// <summary>An amount with a misspelt name would be sold as a rare coat and look like any other.</summary>
    [Fact]
    public void Every_gene_shows()
    {
        using var app = new TestApp();
        App.Wait(ReadTables());

        Differ<HorseColourTable, HorseColour>((look, id) => look.ColourID = id);
        Differ<HorseDilutionTable, HorseDilution>((look, id) => look.DilutionID = id);
        Differ<HorsePatternTable, HorsePattern>((look, id) => look.PatternID = id);
        Differ<HorseFaceMarkingTable, HorseFaceMarking>((look, id) => look.FaceMarkingID = id);
        Differ<HorseLegMarkingTable, HorseLegMarking>((look, id) => look.LegMarkingFrontLeftID = id);
        Differ<HorseSootyTable, HorseSooty>((look, id) => look.SootyID = id);
        Differ<HorseBlondeTable, HorseBlonde>((look, id) => look.BlondeID = id);
        Differ<HorseGreyPercentageTable, HorseGreyPercentage>((look, id) => look.GreyPercentageID = id);
    }

    static void Differ<TTable, TGene>(Action<HorseModel.HorseVisuals, string> give) where TTable : AHorseGeneTable<TGene>,
        new() where TGene : AHorseGene
    {
        var horse = BalancingManager.Get<CustomHorseTable>().Get("hazel")!.Make(1);
        Assert.Distinct(BalancingManager.Get<TTable>().Rows.Select(gene =>
        {
            give(horse.Visuals, gene.ID);
            return HorseLooks.Saddled(horse).Coat;
        }).ToList());
    }
}
