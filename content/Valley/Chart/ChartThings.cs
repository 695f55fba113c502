namespace Content.Valley;

/// <summary>Places a symbol on the map for everything that stands in the valley; there is a mesh for each square of ground.</summary>
static class ChartThings
{
    /// <summary>Half the size of the area with symbols, in metres.</summary>
    const float Half = 800;
    /// <summary>The size of a square, in metres.</summary>
    const float Square = 160;
    /// <summary>Farther than so many metres from the middle, there are fewer symbols.</summary>
    const float Dense = 520;

    /// <summary>How a thing is drawn: half its width and depth in metres (0 to use its collider), and its colour.</summary>
    readonly record struct Look(ChartSign Sign, float Wide, float Deep, Vector3 Tint);

    static readonly Vector3 s_plain = Vector3.One, s_tiles = new(0.800f, 0.440f, 0.330f), s_slate = new(0.560f, 0.600f, 0.640f),
        s_straw = new(0.890f, 0.760f, 0.520f), s_barn = new(0.740f, 0.380f, 0.300f);

    static readonly Dictionary<Thing, Look> s_looks = new()
    {
        [Things.Birch] = Tree(ChartSign.PaleTree, 2.5f), [Things.YoungBirch] = Tree(ChartSign.PaleTree, 2),
        [Things.Oak] = Tree(ChartSign.OakTree, 3.9f), [Things.SmallOak] = Tree(ChartSign.OakTree, 3.2f),
        [Things.Pine] = Tree(ChartSign.Pine, 2.7f), [Things.CrookedPine] = Tree(ChartSign.Pine, 2.2f),
        [Things.Spruce] = Tree(ChartSign.Spruce, 2.5f), [Things.YoungSpruce] = Tree(ChartSign.Spruce, 1.6f),
        [Things.Willow] = Tree(ChartSign.Willow, 3.9f), [Things.SmallWillow] = Tree(ChartSign.Willow, 3.1f),
        [Things.RedApple] = Tree(ChartSign.FruitTree, 2.3f), [Things.GoldApple] = Tree(ChartSign.FruitTree, 2.1f),
        [Things.Ash] = Tree(ChartSign.RoundTree, 3.3f), [Things.YoungAsh] = Tree(ChartSign.RoundTree, 2.8f),
        [Things.Bush] = Tree(ChartSign.Bush, 1.2f), [Things.RoseBush] = Tree(ChartSign.Bush, 1, new(1.25f, 0.92f, 1.05f)),
        [Things.Rosehip] = Tree(ChartSign.Bush, 1, new(1.25f, 0.95f, 0.85f)), [Things.Boulder] = Tree(ChartSign.Stone, 1.7f),
        [Things.Crag] = Tree(ChartSign.Stone, 2.7f), [Things.SleepingMare] = Tree(ChartSign.Stone, 5),
        [Things.Barn] = new(ChartSign.Roof, 0, 0, s_barn), [Things.Stable] = new(ChartSign.Roof, 0, 0, s_tiles),
        [Things.Cabin] = new(ChartSign.Roof, 0, 0, s_slate), [Things.RedCottage] = new(ChartSign.Roof, 0, 0, s_tiles),
        [Things.BlueCottage] = new(ChartSign.Roof, 0, 0, s_slate), [Things.ThatchedCottage] = new(ChartSign.Thatch, 0, 0, s_straw),
        [Things.Hut] = new(ChartSign.Roof, 0, 0, new(0.660f, 0.620f, 0.480f)), [Things.SwapCart] = new(ChartSign.Roof, 0, 0, s_straw),
        [Things.Bale] = new(ChartSign.Bale, 0.8f, 0.7f, s_plain), [Things.Fountain] = new(ChartSign.Well, 2.2f, 2.2f, s_plain),
        [Things.Bell] = new(ChartSign.Roof, 1.7f, 1.7f, s_slate), [Things.Lantern] = new(ChartSign.Well, 2, 2, new(1.2f, 1.02f, 0.7f)),
        [Things.WrongStatue] = new(ChartSign.Well, 1.8f, 1.8f, new(1.1f, 0.9f, 0.7f)),
        [Things.Boat] = new(ChartSign.Boat, 1.2f, 2.3f, s_plain),
        [Things.DoorOak] = Tree(ChartSign.OakTree, 5.4f), [Things.Jetty] = new(ChartSign.Planks, 5, 1.3f, s_plain),
        [Things.Bridge] = new(ChartSign.Planks, 8.6f, 2.6f, s_plain),
        [Things.LongTrough] = new(ChartSign.Planks, 2.1f, 0.8f, s_slate * 1.5f),
        [Things.Rails] = Row(ChartSign.Rails), [Things.ArenaRails] = Row(ChartSign.Rails),
        [Things.Gate] = Row(ChartSign.Rails), [Things.GatePosts] = Row(ChartSign.Rails),
        [Things.LoneGate] = new(ChartSign.Rails, 2.6f, 1.4f, s_plain),
        [Things.Hedge] = Row(ChartSign.Hedge), [Things.Wall] = Row(ChartSign.Wall),
        [Things.Poles] = new(ChartSign.Trunk, 2.4f, 0.7f, s_plain * 1.25f), [Things.Trunk] = new(ChartSign.Trunk, 2.6f, 0.9f, s_plain),
        [Things.Brushwood] = new(ChartSign.Hedge, 1.8f, 1, s_plain),
        [Things.GatepostStone] = s_carved, [Things.DoorstepStone] = s_carved, [Things.MossStone] = s_carved, [Things.FordStone] = s_carved,
        [Things.HeronStone] = s_carved, [Things.LanternStone] = s_carved, [Things.LastStone] = s_carved,
    };

    static Look s_carved => new(ChartSign.Carved, 1, 0.8f, s_plain);
    static Look Tree(ChartSign sign, float radius, Vector3? tint = null) => new(sign, radius, radius, tint ?? s_plain);
    static Look Row(ChartSign sign) => new(sign, 1.55f, 1.2f, s_plain);

    /// <summary>Returns the meshes. Low things are drawn first, below high ones.</summary>
    public static List<Mesh> Lay(PlacedThings crowd) =>
    [
        .. crowd.Spots.Where(spot => s_looks.ContainsKey(PlacedThings.ThingAt(spot)) && IsShown(spot))
            .GroupBy(spot => ((int)((spot.Place.X + Half) / Square), (int)((spot.Place.Z + Half) / Square)))
            .OrderBy(square => square.Key).Select(square => Sheet([.. square.OrderBy(Height)])),
    ];

    /// <summary>A heap of stones across the trail at the rockfall. It is enlarged, so that it is visible on the minimap as well.</summary>
    public static Mesh Rockfall()
    {
        const int stones = 9;
        const float apart = 2.6f, scale = 1.9f;
        var (place, heading) = Gap;
        int boulder = Things.All.IndexOf(Things.Boulder);
        var turn = Angles.Yaw(heading);
        return Sheet([.. Enumerable.Range(0, stones).Select(i => new ThingSpot(boulder,
            new Vector3(place.X, 0, place.Y) + Vector3.Transform(new((i - stones / 2) * apart, 0, i % 2 * 3 - 1.5f), turn), i * 70,
            scale * (0.85f + 0.4f * LandNoise.Hash(i, 1, 442)), 0))]);
    }

    /// <summary>The ground behind the rockfall, in squares. The game draws it without a trail and trees until the path is open.</summary>
    public static Mesh Hollow()
    {
        const float step = 2, around = 36, besideTrail = 12;
        Place basin = Places.Named("dry_basin"), grove = Places.Named("the_ashgrove");
        var (gap, heading) = Gap;
        var ahead = Vector3.Transform(Vector3.UnitZ, Angles.Yaw(heading));
        Vector2 from = new(basin.X, basin.Z), to = new(grove.X, grove.Z), way = new(ahead.X, ahead.Z);
        var low = Vector2.Min(gap, Vector2.Min(from, to)) - new Vector2(around);
        var size = (Vector2.Max(gap, Vector2.Max(from, to)) + new Vector2(around) - low) / step;
        var squares = from row in Enumerable.Range(0, (int)size.Y)
                      from column in Enumerable.Range(0, (int)size.X)
                      let corner = low + new Vector2(column, row) * step
                      where IsHidden(corner + new Vector2(step / 2))
                      select corner;
        return PaintedMap.Squares([.. squares], step);

        bool IsHidden(Vector2 place) => Vector2.Dot(place - gap, way) > 0
            && (Away(place, from, to) < around || Away(place, gap, from) < besideTrail);
        static float Away(Vector2 place, Vector2 a, Vector2 b) => Curve.ToSegment(place, new(a, 0, 0), new(b, 0, 0)).Distance;
    }

    static (Vector2 Place, float Heading) Gap =>
        PlacedThings.Current.Land.OnTrail(Places.Named("grumbling_gap").X, Places.Named("grumbling_gap").Z);

    /// <summary>Returns whether a thing is shown. Towards the edge of the map there are fewer and fewer symbols.</summary>
    static bool IsShown(ThingSpot spot)
    {
        float away = new Vector2(spot.Place.X, spot.Place.Z).Length();
        return MathF.Max(MathF.Abs(spot.Place.X), MathF.Abs(spot.Place.Z)) < Half
            && LandNoise.Hash((int)spot.Place.X, (int)spot.Place.Z, 441) > Steps.Smooth(Dense, Half, away);
    }

    static float Height(ThingSpot spot)
    {
        var look = s_looks[PlacedThings.ThingAt(spot)];
        return (look.Sign <= ChartSign.Willow ? 10 : 0) + look.Wide * spot.Scale;
    }

    static Mesh Sheet(ThingSpot[] spots)
    {
        var mesh = new Mesh();
        mesh.Resize(spots.Length * 4, spots.Length * 6,
            VertexParts.Positions | VertexParts.Colours | VertexParts.Uv0 | VertexParts.Indices);
        for (int i = 0; i < spots.Length; i++) Lay(mesh, i, spots[i]);
        mesh.FitBounds();
        return mesh;
    }

    static void Lay(Mesh mesh, int number, ThingSpot spot)
    {
        var thing = PlacedThings.ThingAt(spot);
        var look = s_looks[thing];
        var half = look.Wide > 0 ? new Vector2(look.Wide, look.Deep)
            : new(thing.Solids[0].Size.X / 2 + 0.4f, thing.Solids[0].Size.Z / 2 + 0.4f);
        half *= spot.Scale;
        // The ridge of a roof runs along the longer side.
        float turned = look.Wide == 0 && half.X > half.Y ? 90 : 0;
        if (turned > 0) half = new(half.Y, half.X);
        var turn = Angles.Yaw(spot.Heading + turned);
        var (from, size) = ChartSigns.Place(look.Sign);
        float own = 0.92f + 0.16f * LandNoise.Hash((int)spot.Place.X, (int)spot.Place.Z, 440);
        var tint = look.Tint * own * 0.8f * 255;
        for (int corner = 0; corner < 4; corner++)
        {
            float right = corner is 1 or 2 ? 1 : -1, ahead = corner >= 2 ? 1 : -1;
            mesh.Positions[number * 4 + corner] = (spot.Place with { Y = 0 }) + Vector3.Transform(new(right * half.X, 0, ahead * half.Y),
                turn);
            mesh.Uv(0)[number * 4 + corner] = new(from + new Vector2((right + 1) / 2, (ahead + 1) / 2) * size, 0, 0);
            mesh.Colours[number * 4 + corner] = new(Byte(tint.X), Byte(tint.Y), Byte(tint.Z),
                Byte(MathF.Max(half.X, half.Y) * PaintedMap.BytesPerMetre));
        }
        ReadOnlySpan<int> corners = [0, 3, 1, 1, 3, 2];
        for (int i = 0; i < 6; i++) mesh.Indices[number * 6 + i] = (uint)(number * 4 + corners[i]);
    }

    static byte Byte(float value) => (byte)Math.Clamp(value + 0.5f, 0, 255);
}
