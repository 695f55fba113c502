public class CosmeticTests
{
    static AvatarCosmeticDef Clothes(string id) => BalancingManager.Get<AvatarCosmeticDefTable>().Get(id)!;

    static async Task Load()
    {
        await Avatars.Load();
        await Quorvik.Localisation.LocalisationManager.Instance.InitialiseAsync(TextLook.Languages);
    }

    [Fact]
    public void Names_of_cosmetics_consist_of_their_parts_and_type()
    {
        using var app = new TestApp();
        App.Wait(Load());
        Assert.Equal("T-shirt", Clothes("tshirt_sky").GetLocalisedDisplayName());
        Assert.Equal("Ranch Helmet", Clothes("first_helmet").GetLocalisedDisplayName());
        Assert.Equal("Ponytail", Clothes("hair_ponytail").GetLocalisedDisplayName());
        Assert.Equal("Saddle", BalancingManager.Get<HorseCosmeticDefTable>().Get("saddle_walnut_common")!.GetLocalisedDisplayName());
        // The English name of a ponytail contains no quoted part.
        App.Wait(Quorvik.Localisation.LocalisationManager.Instance.ChangeLanguage("german"));
        Assert.Equal("Pferdeschwanz", Clothes("hair_ponytail").GetLocalisedDisplayName());
    }

    /// <summary>A save may contain IDs that no longer exist.</summary>
    [Fact]
    public void Unknown_hair_skin_and_builds_are_replaced_by_the_defaults()
    {
        using var app = new TestApp();
        App.Wait(Avatars.Load());
        var visuals = AvatarDatabases.Visuals;
        Assert.Equal(visuals.HairColors["hair_colour_brown"], visuals.TryGetHairColor("hair_colour_plaid"));
        Assert.Same(visuals.BodyTypes["body_middle"], visuals.TryGetBodyType(""));
        Assert.Equal(visuals.SkinColorResources["skin_2"], visuals.TryGetSkinColorField("skin_99"));
        Assert.Contains(app.Lines,
            line => line.Text.Contains("Could not find Hair Color for ID: hair_colour_plaid. Defaulting to hair_colour_brown"));
    }

    [Fact]
    public void Every_cosmetic_has_a_picture()
    {
        using var app = new TestApp();
        App.Wait(Avatars.Load());
        Assert.NotNull(Bundle.OpenNow(Path.Combine(App.ContentFolder, $"{CosmeticIcons.Bundle}.bundle")));
        foreach (ICosmeticDef cosmetic in (IEnumerable<ICosmeticDef>)[.. BalancingManager.Get<AvatarCosmeticDefTable>().Rows,
            .. BalancingManager.Get<HorseCosmeticDefTable>().Rows])
            Assert.Equal(192, Bundle.Get<Sprite>(cosmetic.CosmeticID).Area.Width);
    }
}
