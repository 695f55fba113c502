namespace Content.Valley;

/// <summary>Everything that stands in the valley: first the manually placed things, then generated plants and stones around them.</summary>
sealed class PlacedThings
{
    static readonly Lazy<PlacedThings> s_current = new(static () => new(new Land()));

    readonly Dictionary<Thing, int> m_numbers = Things.All.Index().ToDictionary(thing => thing.Item, thing => thing.Index);
    readonly List<ThingSpot> m_spots = [];

    public PlacedThings(Land land)
    {
        Land = land;
        Settlement.Build(this);
        Landmarking.Build(this);
        Fields.Build(this);
        Sights.Build(this);
        Authored = m_spots.Count;
        Scatter.Grow(this);
    }

    /// <summary>The contents of the game's valley, generated once for all recipes.</summary>
    public static PlacedThings Current => s_current.Value;

    public Land Land { get; }
    public IReadOnlyList<ThingSpot> Spots => m_spots;
    /// <summary>The number of manually placed things; they come first.</summary>
    public int Authored { get; }

    public static Thing ThingAt(in ThingSpot spot) => Things.All[spot.Kind];

    /// <summary>Adds a thing. The heading is in degrees: 0 is north, 90 is east.</summary>
    public void Put(Thing thing, float x, float z, float heading = 0, float scale = 1, float sink = 0, float? rise = null)
    {
        float ground = Land.HeightAt(x, z);
        if (rise == null && thing.Spread > 0)
        {
            Lay(thing, new(x, ground, z), heading, scale);
            return;
        }
        if (rise == null && thing.Span > 0)
        {
            var end = Vector3.Transform(new(thing.Span * scale, 0, 0), Angles.Yaw(heading));
            float right = Land.HeightAt(x + end.X, z + end.Z), left = Land.HeightAt(x - end.X, z - end.Z);
            (ground, rise) = (MathF.Min(ground, (left + right) / 2), (right - left) / (2 * end.Length()));
        }
        Put(thing, new Vector3(x, ground - sink, z), heading, scale, rise ?? 0);
    }

    /// <summary>
    /// Adds a low plant, tilted to match the slope. Where the ground is curved, it is lower, so that no edge is in the air.
    /// </summary>
    void Lay(Thing thing, Vector3 place, float heading, float scale)
    {
        const float level = 0.08f;
        float reach = thing.Spread * scale, gap = 0;
        var normal = Land.NormalAt(place.X, place.Z, reach);
        var slope = -new Vector2(normal.X, normal.Z) / normal.Y;
        float rise = slope.Length();
        if (rise < level) (slope, rise) = (default, 0);
        else heading = float.RadiansToDegrees(MathF.Atan2(-slope.Y, slope.X));
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            var edge = new Vector2(cos, sin) * reach;
            gap = MathF.Max(gap, place.Y + Vector2.Dot(edge, slope) - Land.HeightAt(place.X + edge.X, place.Z + edge.Y));
        }
        Put(thing, place - new Vector3(0, gap, 0), heading, scale, rise);
    }

    public void Put(Thing thing, Vector3 place, float heading, float scale = 1, float rise = 0)
    {
        int kind = m_numbers[thing];
        m_spots.Add(new(kind, place, heading, scale, rise));
    }

    /// <summary>
    /// Adds a row of equal parts that follows the ground. Another thing, such as a gate, can replace one or more parts in the middle.
    /// </summary>
    public void Row(Thing thing, Vector2 from, Vector2 to, float length = 3, Thing? middle = null, float middleLength = 4.1f,
        int middleParts = 1)
    {
        int parts = Math.Max((int)MathF.Round(Vector2.Distance(from, to) / length), 1);
        for (int i = 0, next; i < parts; i = next)
        {
            bool isMiddle = middle != null && i == (parts + 1 - middleParts) / 2;
            next = i + (isMiddle ? middleParts : 1);
            Vector2 a = Vector2.Lerp(from, to, i / (float)parts), b = Vector2.Lerp(from, to, next / (float)parts), centre = (a + b) / 2;
            float run = Vector2.Distance(a, b), rise = (Land.HeightAt(b.X, b.Y) - Land.HeightAt(a.X, a.Y)) / run;
            float heading = float.RadiansToDegrees(MathF.Atan2(-(b - a).Y, (b - a).X));
            Put(isMiddle ? middle! : thing, centre.X, centre.Y, heading, isMiddle ? run / middleLength : run / length, rise: rise);
        }
    }

    /// <summary>Adds a wall through these corners, with a pier at each end.</summary>
    public void Wall(params ReadOnlySpan<Vector2> corners)
    {
        for (int i = 1; i < corners.Length; i++) Row(Things.Wall, corners[i - 1], corners[i]);
        foreach (var (end, next) in (ReadOnlySpan<(Vector2, Vector2)>)[(corners[0], corners[1]), (corners[^1], corners[^2])])
        {
            var inward = Vector2.Normalize(next - end) * 0.25f;
            Put(Things.WallEnd, end.X + inward.X, end.Y + inward.Y, Angles.Heading(new(inward.X, 0, inward.Y)));
        }
    }
}
