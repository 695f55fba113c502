using Game;

/// <summary>Tries on what was baked; `./check` bakes before it tests.</summary>
public class WardrobeTests
{
    const int MostTriangles = 8000;

    static string Baked(string bundle)
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(folder!.FullName, "artifacts/content"))) folder = folder.Parent;
        return Path.Combine(folder.FullName, $"artifacts/content/{bundle}.bundle");
    }

    static void Open()
    {
        static async Task Load()
        {
            foreach (string bundle in Avatars.Bundles) Assert.NotNull(await Bundle.Open(Baked(bundle)));
        }
        App.Wait(Load());
    }

    [Fact]
    public void Whatever_riders_wear_they_cost_no_more_than_they_may()
    {
        using var app = new TestApp();
        Open();
        for (int seed = 0; seed < 60; seed++)
        {
            var look = RandomLook.Next(new(seed));
            int triangles = AvatarTailor.Sew(look, 1).Indices.Length / 3;
            Assert.True(triangles <= MostTriangles, $"{triangles} triangles: {look.Hair}, {string.Join(", ", look.Clothes.Select(worn => worn.Garment))}");
        }
    }

    /// <summary>Otherwise one would look through a hole into an empty sleeve.</summary>
    [Fact]
    public void Clothes_hide_only_what_lies_below_them()
    {
        const float near = 0.13f;
        using var app = new TestApp();
        Open();
        var body = Bundle.Get<Mesh>("Rider/Body/1");
        var holes = new List<string>();
        foreach (string garment in AvatarPieces.All.Values.Where(piece => piece.Slot is not ("Hair" or "Face" or "Hat")).Select(piece => piece.Garment).Distinct())
        {
            if (garment == "") continue;
            var covers = Bundle.Get<GarmentCut[]>($"Rider/{garment}")[0].Covers;
            var cloth = Bundle.Get<Mesh>($"Rider/{garment}/1").Positions.ToArray();
            int bare = 0;
            for (int i = 0; i < body.Positions.Length; i++)
            {
                var place = body.Positions[i];
                if (((BodyArea)body.Regions(1)[i] & covers) != 0 && !Array.Exists(cloth, p => Vector3.DistanceSquared(p, place) < near * near)) bare++;
            }
            if (bare > 3) holes.Add($"{garment}: {bare}");
        }
        Assert.Empty(holes);
    }

    [Fact]
    public void Everybody_of_the_dale_can_be_dressed()
    {
        using var app = new TestApp();
        Open();
        foreach (var (name, look) in ValleyPeople.All) Assert.True(AvatarTailor.Sew(look, 1).Indices.Length > 9000, name);
        Assert.True(AvatarTailor.Sew(AvatarPieces.Dress(AvatarPieces.All.Keys.Where(id => id.EndsWith("_navy"))), 2).Indices.Length > 0);
    }
}
