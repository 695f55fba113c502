namespace Content.Valley;

/// <summary>The types of ground.</summary>
enum Ground { Meadow, Dry, Forest, Dirt, Sand, Rock, Gravel, Cobbles }

/// <summary>The terrain of the valley on a grid of one metre: height, water and type of ground.</summary>
sealed partial class Land
{
    public const int Size = 2049;
    public const float Half = 1024;
    public const int Layers = 8;
    /// <summary>The water level where there is no water.</summary>
    public const float Dry = -1000;

    public readonly float[] Height = new float[Size * Size];
    public readonly float[] Water = new float[Size * Size];
    /// <summary>The share of each type of ground for each cell.</summary>
    public readonly byte[] Weights = new byte[Size * Size * Layers];
    public readonly Curve[] Trails;

    readonly float[] m_trail = new float[Size * Size], m_shore = new float[Size * Size];

    public Land()
    {
        var hills = new Relief();
        Parallel.For(0, Size, z =>
        {
            for (int x = 0; x < Size; x++) Height[z * Size + x] = hills.At(x - Half, z - Half);
        });
        Break();
        Array.Fill(m_trail, 1000);
        Array.Fill(m_shore, 1000);
        Array.Fill(Water, Dry);
        foreach (var (place, level) in Plan.Terraces) Flatten(place, level ?? HeightAt(place.X, place.Z));
        CutBrow();
        CutRiver();
        CutLake();
        foreach (var place in Places.All) LevelPad(place);
        var route = new Route(hills);
        Trails = [.. Plan.Ways.AsParallel().AsOrdered().Select(way => route.Through(way.Stops))];
        LayTrails();
        // The trails have changed the ground around the places, so it is levelled once more.
        foreach (var place in Places.All) LevelPad(place);
        WallIn();
        Parallel.For(0, Size, z =>
        {
            for (int x = 0; x < Size; x++) Cover(x, z);
        });
    }

    public float HeightAt(float x, float z) => Sample(Height, x, z);
    public float TrailDistance(float x, float z) => Sample(m_trail, x, z);
    /// <summary>Returns the distance to the edge of the water in metres; negative in the water.</summary>
    public float ShoreDistance(float x, float z) => Sample(m_shore, x, z);
    public float WaterAt(float x, float z) => Water[Index(x, z)];
    /// <summary>Returns the depth of the water; 0 on land.</summary>
    public float DepthAt(float x, float z) => MathF.Max(WaterAt(x, z) - HeightAt(x, z), 0);
    public float WeightAt(Ground ground, float x, float z) => Weights[Index(x, z) * Layers + (int)ground] / 255f;
    public Vector3 At(float x, float z) => new(x, HeightAt(x, z), z);

    public Vector3 NormalAt(float x, float z, float reach = 1) => Vector3.Normalize(new(
        HeightAt(x - reach, z) - HeightAt(x + reach, z), 2 * reach, HeightAt(x, z - reach) - HeightAt(x, z + reach)));

    public static int Index(float x, float z) =>
        Math.Clamp((int)(z + Half + 0.5f), 0, Size - 1) * Size + Math.Clamp((int)(x + Half + 0.5f), 0, Size - 1);

    static float Sample(float[] map, float x, float z)
    {
        x = Math.Clamp(x + Half, 0, Size - 1.001f);
        z = Math.Clamp(z + Half, 0, Size - 1.001f);
        int i = (int)z * Size + (int)x;
        float u = x - (int)x, v = z - (int)z;
        return float.Lerp(float.Lerp(map[i], map[i + 1], u), float.Lerp(map[i + Size], map[i + Size + 1], u), v);
    }

    /// <summary>Returns the density of the wood at a place, from 0 to about 1.</summary>
    public static float WoodAt(float x, float z)
    {
        float most = 0;
        foreach (var wood in Plan.Woods)
            most = MathF.Max(most, 1.25f - Vector2.Distance(new(x, z), new(wood.X, wood.Z)) / wood.Radius);
        float outer = Steps.Smooth(470, 620, MathF.Max(MathF.Abs(x), MathF.Abs(z))) * 0.75f;
        return MathF.Max(most, outer) + LandNoise.Fbm(x / 80, z / 80, 3, 60) * 0.55f;
    }
}
