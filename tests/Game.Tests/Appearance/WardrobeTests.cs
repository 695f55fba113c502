/// <summary>Tests with the baked clothes; `./check` bakes them before the tests.</summary>
public class WardrobeTests
{
    const int MostTriangles = 8000, MostDraws = 14;

    static AvatarCosmeticDefTable Wardrobe => BalancingManager.Get<AvatarCosmeticDefTable>();

    /// <summary>Puts on all clothes at once, without waiting for bundles.</summary>
    static SkinnedRenderer Dress(CombinedModularCharacter character, IAvatarVisuals visuals, bool isRider = false)
    {
        character.SetShapeWeights(AvatarDatabases.Visuals.TryGetBodyType(visuals.EquippedCosmetics[AvatarCosmeticSlot.Body]));
        character.SetWearables([.. visuals.EquippedCosmetics.Where(worn => AvatarDatabases.IsWorn(worn.Key))
            .Select(worn => Prefab.Named($"Cosmetic/{worn.Value}")!.Sample.Get<AWearableVisualPrefab>()), .. isRider
                ? [AvatarTemplates.InSaddle] : (WearableVisualPrefab[])[]]);
        character.ApplyChanges(ignoreWhenDisabled: false);
        return character.GetBaseSkinnedMeshRenderer()!;
    }

    static CombinedModularCharacter Somebody()
    {
        var character = new CombinedModularCharacter { PriorityMap = AvatarTemplates.Priorities };
        _ = new SceneObject("Somebody") { character };
        character.SetBaseVisual(AvatarTemplates.Body(isPortrait: false));
        return character;
    }

    [Fact]
    public void All_outfits_of_riders_stay_within_the_limits_for_triangles_and_draw_calls()
    {
        using var app = new TestApp();
        App.Wait(Avatars.Load());
        var character = Somebody();
        foreach (var look in Enumerable.Range(0, 300).Select(seed => (IAvatarVisuals)new RandomLook(new(seed)))
            .Prepend(PracticeRider.Outfit))
        {
            var shown = Dress(character, look, isRider: true);
            string worn = string.Join(", ", look.EquippedCosmetics.Values);
            Assert.True(shown.Mesh!.Indices.Length / 3 <= MostTriangles, $"{shown.Mesh.Indices.Length / 3} triangles: {worn}");
            Assert.True(shown.Materials.Count <= MostDraws, $"{shown.Materials.Count} draws: {worn}");
        }
    }

    /// <summary>If clothes hid more of the body, a hole would be visible, for example in an empty sleeve.</summary>
    [Fact]
    public void Clothes_hide_only_the_parts_of_the_body_below_them()
    {
        using var app = new TestApp();
        App.Wait(Avatars.Load());
        var body = Bundle.Get<Mesh>("Rider/Body/1");
        var skin = Standing(body);
        var holes = new List<string>();
        foreach (string garment in Wardrobe.Rows.Where(piece => AvatarDatabases.IsWorn(piece.Slot)
            && piece.Slot is not (AvatarCosmeticSlot.Hair or AvatarCosmeticSlot.Face or AvatarCosmeticSlot.Hat))
                .Select(piece => piece.Model).Distinct().Concat(["SplitSkirt", "SplitCoat", "SpreadJacket"]))
        {
            var covers = Bundle.Get<WearableCut[]>($"Rider/{garment}")[0].Covers;
            var mesh = Bundle.Get<Mesh>($"Rider/{garment}/1");
            var corners = Standing(mesh);
            Vector3 Corner(int i) => corners[mesh.Indices[i]];
            Vector3[] cloth = [.. corners, .. Enumerable.Range(0, mesh.Indices.Length / 3)
                .Select(t => (Corner(t * 3) + Corner(t * 3 + 1) + Corner(t * 3 + 2)) / 3)];
            // Skirts and long coats are further away from the legs.
            float near = garment.EndsWith("Skirt") || garment is "LongCoat" or "SplitCoat" ? 0.25f : 0.07f;
            int bare = 0;
            for (int i = 0; i < skin.Length; i++)
                if (((CullingRegions)body.Regions(1)[i] & covers) != 0
                    && !Array.Exists(cloth, p => Vector3.DistanceSquared(p, skin[i]) < near * near)) bare++;
            if (bare > 3) holes.Add($"{garment}: {bare}");
        }
        Assert.Empty(holes);
    }

    /// <summary>Returns the positions of all vertices on the standing figure.</summary>
    static Vector3[] Standing(Mesh mesh)
    {
        var places = new List<Vector3>();
        foreach (var place in mesh.Uv(0)) places.Add(place.AsVector3());
        return [.. places];
    }

    [Fact]
    public void All_characters_have_clothes_and_every_cosmetic_can_be_worn()
    {
        using var app = new TestApp();
        App.Wait(Avatars.Load());
        var character = Somebody();
        foreach (var person in ValleyPeople.All) Assert.True(Dress(character, person).Mesh!.Indices.Length > 9000, person.Name);
        foreach (var piece in Wardrobe.Rows)
            if (AvatarDatabases.IsWorn(piece.Slot))
                Assert.NotNull(AvatarDatabases.ReadCosmetics().GetCosmeticData(piece.CosmeticID));
        Assert.DoesNotContain(app.Lines, line => line.Severity >= Severity.Error);
    }
}
