using Game;

/// <summary>Tries on what was baked; `./check` bakes before it tests.</summary>
public class WardrobeTests
{
    const int MostTriangles = 8000;

    internal static string Baked(string bundle)
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(folder!.FullName, "artifacts/content"))) folder = folder.Parent;
        return Path.Combine(folder.FullName, $"artifacts/content/{bundle}.bundle");
    }

    static void Open()
    {
        static async Task Load()
        {
            foreach (string bundle in (string[])[.. Avatars.Bundles, "tables"]) Assert.NotNull(await Bundle.Open(Baked(bundle)));
        }
        App.Wait(Load());
    }

    static AvatarCosmeticDefTable Wardrobe =>
        (AvatarCosmeticDefTable)BalancingFile.ReadTable(nameof(AvatarCosmeticDefTable),
            Bundle.Get<string>(nameof(AvatarCosmeticDefTable)))!;

    [Fact]
    public void Whatever_riders_wear_they_cost_no_more_than_they_may()
    {
        using var app = new TestApp();
        Open();
        var (look, triangles) = Enumerable.Range(0, 2500).Select(seed => RandomLook.Next(new(seed))).Prepend(Avatars.Rider)
            .Select(look => (Look: look, Triangles: AvatarTailor.Sew(look, 1).Indices.Length / 3)).MaxBy(dressed => dressed.Triangles);
        Assert.True(triangles <= MostTriangles,
            $"{triangles} triangles: {look.Hair}, {string.Join(", ", look.Clothes.Select(worn => worn.Garment))}");
    }

    /// <summary>Otherwise one would look through a hole into an empty sleeve.</summary>
    [Fact]
    public void Clothes_hide_only_what_lies_below_them()
    {
        using var app = new TestApp();
        Open();
        var body = Bundle.Get<Mesh>("Rider/Body/1");
        var skin = Standing(body);
        var holes = new List<string>();
        foreach (string garment in Wardrobe.Rows.Where(piece =>
            piece.Slot is not (AvatarCosmeticSlot.Hair or AvatarCosmeticSlot.Face or AvatarCosmeticSlot.Hat)).Select(piece => piece.Model)
            .Distinct())
        {
            if (garment == "") continue;
            var covers = Bundle.Get<GarmentCut[]>($"Rider/{garment}")[0].Covers;
            var mesh = Bundle.Get<Mesh>($"Rider/{garment}/1");
            var corners = Standing(mesh);
            Vector3 Corner(int i) => corners[mesh.Indices[i]];
            Vector3[] cloth = [.. corners, .. Enumerable.Range(0, mesh.Indices.Length / 3)
                .Select(t => (Corner(t * 3) + Corner(t * 3 + 1) + Corner(t * 3 + 2)) / 3)];
            // What hangs like a skirt is far from the legs.
            float near = garment.EndsWith("Skirt") || garment == "LongCoat" ? 0.25f : 0.07f;
            int bare = 0;
            for (int i = 0; i < skin.Length; i++)
                if (((BodyArea)body.Regions(1)[i] & covers) != 0
                    && !Array.Exists(cloth, p => Vector3.DistanceSquared(p, skin[i]) < near * near)) bare++;
            if (bare > 3) holes.Add($"{garment}: {bare}");
        }
        Assert.Empty(holes);
    }

    /// <summary>Every corner where it lies on the standing figure.</summary>
    static Vector3[] Standing(Mesh mesh)
    {
        var places = new List<Vector3>();
        foreach (var place in mesh.Uv(0)) places.Add(place.AsVector3());
        return [.. places];
    }

    [Fact]
    public void Everybody_of_the_dale_has_clothes_and_every_cosmetic_can_be_worn()
    {
        using var app = new TestApp();
        Open();
        foreach (var (name, look) in ValleyPeople.All) Assert.True(AvatarTailor.Sew(look, 1).Indices.Length > 9000, name);
        int bare = AvatarTailor.Sew(new(), 3).Indices.Length;
        foreach (var piece in Wardrobe.Rows)
            Assert.True(AvatarTailor.Sew(new AvatarLook().With(piece), 3)
                .Indices.Length != bare
                    || piece.Slot is AvatarCosmeticSlot.Hair or (>= AvatarCosmeticSlot.HairColour and <= AvatarCosmeticSlot.SkinColour),
                    piece.CosmeticID);
    }
}
