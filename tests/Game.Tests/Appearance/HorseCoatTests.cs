using Hx.ProceduralHorseVisual;

public class HorseCoatTests
{
    static HorseVisualDataManager Coats => HorseVisualSystem.Instance.VisualDataManager;

    static HorseModel Horse(string id, long number = -2)
    {
        var horse = CustomHorseManager.Describe(new HorseModel { ID = number }, BalancingManager.Get<CustomHorseTable>().Get(id)!);
        horse.EquipDefaults();
        return horse;
    }

    /// <summary>A gene without a look would be sold as a rare coat, but show the pattern for errors.</summary>
    [Fact]
    public void Every_gene_has_its_own_look()
    {
        using var app = new TestApp();
        App.Wait(HorsePresets.Load());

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
        foreach (string colour in (string[])["bay", "chestnut", "black"])
        {
            var horse = Horse("hazel");
            horse.Visuals.ColourID = colour;
            Assert.Distinct(BalancingManager.Get<TTable>().Rows.Select(gene =>
            {
                give(horse.Visuals, gene.ID);
                var coat = HorseGenes.Looks.ConvertToHorseVisualDescription(horse.Visuals);
                Assert.False(coat.ShowInvalidPattern, gene.ID);
                return string.Join('|', [HorseCoats.Layers.GetBaseDilutionColourSet(coat.Base, coat.Dilution), coat.SootyMask,
                    coat.GreyDilutionProgression, coat.Blonde, coat.FaceMarking, coat.Socks.LeftFront, .. coat.BodyPatterns]);
            }).ToList());
        }
    }

    [Fact]
    public void Coat_patterns_are_painted_in_their_order_and_unknown_ones_are_visible()
    {
        using var app = new TestApp();
        App.Wait(HorsePresets.Load());
        var horse = Horse("hazel").Visuals;
        (horse.GreyPercentageID, horse.BlondeID, horse.PatternID) = ("grey_steel", "blonde_soft", "tobiano");
        var coat = HorseGenes.Looks.ConvertToHorseVisualDescription(horse);
        Assert.Equal(["dapples", "mealy", "tobiano"], coat.BodyPatterns.Select(pattern => pattern.CoverageName));
        // The only sock is on the left hind leg.
        Assert.True(coat is { ShowInvalidPattern: false, Socks: { LeftBack.Coverage: > 0, RightBack.Coverage: 0, LeftFront.Coverage: 0 } });

        (horse.PatternID, horse.DilutionID) = ("stripes", "violet");
        coat = HorseGenes.Looks.ConvertToHorseVisualDescription(horse);
        Assert.True(coat is { ShowInvalidPattern: true, Dilution: HorseCoatDilution.None });
        Assert.Equal(2, app.Lines.Count(line => line.Text.Contains("Visual mapping not found")));
    }

    [Fact]
    public void A_coat_is_painted_once_for_all_horses_that_have_it()
    {
        using var app = new TestApp();
        App.Wait(HorsePresets.Load());
        var (hazel, moth) = (Horse("hazel"), Horse("moth"));
        var taken = new HorseVisualData?[4];
        async Task Take(int place, HorseModel horse, CancellationToken stop = default) =>
            taken[place] = await Coats.GetVisualData(horse, stop);
        using var stop = new CancellationTokenSource();
        Task[] all = [Take(0, hazel), Take(1, hazel), Take(2, moth), Take(3, hazel, stop.Token)];
        stop.Cancel();
        App.Wait(Task.WhenAll(all));
        Assert.Same(taken[0], taken[1]);
        // Horses that are only displayed all have the same ID.
        Assert.NotSame(taken[0], taken[2]);
        Assert.Null(taken[3]);
        Assert.Equal((2, 2, 0), (Coats.Baked, Coats.Held, Coats.Unused));

        // The texture is released even if the horse's look has changed in the meantime.
        hazel.Visuals.ColourID = "black";
        Coats.ReturnVisualData(taken[0]!);
        Assert.Equal(2, Coats.Held);
        Coats.ReturnVisualData(taken[1]!);
        Assert.Equal((1, 1), (Coats.Held, Coats.Unused));
    }

    [Fact]
    public void A_coat_is_painted_again_only_once_when_the_quality_rises()
    {
        using var app = new TestApp();
        App.Wait(HorsePresets.Load());
        Quality.TextureMipsLeftOut = 1;
        HorseVisualData? coat = null;
        App.Wait(Take());
        Quality.TextureMipsLeftOut = 0;
        var refining = Coats.Refine();
        Assert.True(Coats.Refine().IsCompleted);
        App.Wait(refining);
        Assert.False(coat!.BaseMapOverride!.IsCoarse);

        async Task Take() => coat = await Coats.GetVisualData(Horse("hazel"), default);
    }

    [Fact]
    public void The_horse_requested_last_is_shown_and_all_coats_are_released()
    {
        using var app = new TestApp();
        App.Wait(HorsePresets.Load());
        Scenes.Kept.Add(Horses.Build(out Horse3DInstanceUI horse));
        horse.Init(Horse("moth"));
        App.Frame();
        horse.Init(Horse("hazel"));
        horse.ApplyCosmetics([BalancingManager.Get<HorseCosmeticDefTable>().Get("blanket_moss_common")!]);
        App.Wait(Loop.Until(() => horse.Initialised).AsTask());
        Assert.True(horse.ModularCharacter.Owner.IsActive);
        Assert.Equal("hazel", horse.HorseDataModel!.CustomHorseID);
        Assert.Equal(["blanket_moss_common"], horse.Worn);
        App.Wait(Loop.Until(() => Coats.Held == 1).AsTask());

        // A horse with the same coat takes over the texture, and releases it as well.
        int baked = Coats.Baked;
        horse.Init(Horse("hazel", number: 77));
        Assert.True(horse.ModularCharacter.Owner.IsActive);
        App.Wait(Loop.Until(() => horse.Initialised).AsTask());
        Assert.Equal(baked, Coats.Baked);
        horse.Init(Horse("rowan"));
        App.Frame();
        horse.Owner.Destroy();
        App.Wait(Loop.Until(() => Coats.Held == 0).AsTask());
    }

    [Fact]
    public void Every_trait_and_every_tag_of_a_coat_has_a_picture()
    {
        using var app = new TestApp();
        App.Wait(HorsePresets.Load());
        Assert.NotNull(Bundle.OpenNow(Path.Combine(App.ContentFolder, $"{HorseCoatIcons.Bundle}.bundle")));
        var (genes, tags) = (HorseCoatIcons.OfGenes(), HorseCoatIcons.OfTags());
        Assert.Equal((51, 15), (genes.Icons.Count, tags.HorseIconToTag.Count));
        foreach (var picture in (IEnumerable<Quorvik.Assets.SpriteResourceField>)[.. genes.Icons.Values, .. tags.HorseIconToTag.Values])
            Assert.NotNull(Bundle.Find<Sprite>(picture.AssetName));
        App.Wait(TagManager.Instance.Initialise(BalancingManager.Instance));
        Assert.Same(tags.HorseIconToTag["CoatBay"], tags.GetHorseTagSpriteFromTagID("CoatBay"));
    }

    [Fact]
    public void A_trail_is_only_visible_to_the_cameras_that_see_its_horse()
    {
        using var app = new TestApp();
        App.Wait(HorsePresets.Load());
        var record = Horse("hazel");
        record.EquipCosmetic(HorseCosmeticSlot.TrailEffect, "trail_lantern_rare");
        Scenes.Kept.Add(Horses.Build(out Horse3DInstanceUI horse));
        Studio.Enter(horse.Owner, Studio.HorseStage);
        horse.PreviewEffects = true;
        horse.Init(record);
        App.Wait(Loop.Until(() => horse.Initialised).AsTask());
        var trail = horse.Owner.GetBelow<HorseSprintTrailEffect>()!;
        Assert.True(trail.IsShown);
        Assert.Equal(horse.Owner.Layer, trail.PreviewVersion.Layer);
    }

    [Fact]
    public void A_trail_and_its_sound_stay_when_the_tack_changes()
    {
        using var app = new TestApp();
        App.Wait(HorsePresets.Load());
        var record = Horse("hazel");
        record.EquipCosmetic(HorseCosmeticSlot.TrailEffect, "trail_lantern_rare");
        Scenes.Kept.Add(RidingHorses.Build([], out Horse3DInstanceGame horse));
        horse.Init(record);
        App.Wait(Loop.Until(() => horse.Initialised).AsTask());
        var trail = horse.Owner.GetBelow<HorseSprintTrailEffect>()!;
        Assert.Equal(HorseSprintTrailEffect.TrailSFXParameters.TrailLevel02, HorseSprintTrailEffect.Level);
        trail.SetTrailEffectiveness(1);
        Assert.True(trail.IsShown);
        trail.SetTrailEffectiveness(0);
        Assert.False(trail.IsShown);

        record.EquipCosmetic(HorseCosmeticSlot.Boots, "boots_oat_common");
        App.Wait(horse.RefreshCosmetics());
        Assert.Same(trail, horse.Owner.GetBelow<HorseSprintTrailEffect>());
        record.EquipCosmetic(HorseCosmeticSlot.TrailEffect, null);
        App.Wait(horse.RefreshCosmetics());
        App.Frame();
        Assert.Null(horse.Owner.GetBelow<HorseSprintTrailEffect>());
        Assert.Equal(HorseSprintTrailEffect.TrailSFXParameters.NoTrail, HorseSprintTrailEffect.Level);
    }
}
