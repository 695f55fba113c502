namespace Content.Valley;

/// <summary>
/// Determines the region of each place. From the centre of each region, the distance is measured as riding effort: water and steep slopes
/// count more, so the borders lie along the river and the ridges.
/// </summary>
sealed class Borders
{
    const int Size = 257;
    const float Cell = 8, Half = 1024;
    /// <summary>The additional effort for crossing the river, in metres of way.</summary>
    const float River = 100;
    /// <summary>The same at a ford.</summary>
    const float Ford = 40;
    /// <summary>The same for climbing one metre.</summary>
    const float Climb = 2;
    /// <summary>Where the river is wider than this, it is shallow.</summary>
    const float FordWidth = 6;
    /// <summary>Factor for distances from named places, which makes them count as nearer to their region.</summary>
    const float Held = 0.85f;

    static readonly (int X, int Z)[] s_steps = [(1, 0), (0, 1), (-1, 0), (0, -1), (1, 1), (-1, 1), (-1, -1), (1, -1)];

    readonly Place[] m_locations = [.. Places.All.Where(place => place.Kind == PlaceKind.Location)];
    readonly float[] m_height = new float[Size * Size], m_wet = new float[Size * Size];
    readonly float[][] m_reach;

    Borders()
    {
        var hills = new Relief();
        Parallel.For(0, Size * Size, i =>
        {
            var at = PlaceOf(i);
            var (distance, point) = Plan.River.Nearest(at);
            m_height[i] = hills.At(at.X, at.Y);
            m_wet[i] = distance >= MathF.Max(point.W, Cell) ? 0 : point.W < FordWidth ? River : Ford;
        });
        m_reach = [.. m_locations.AsParallel().AsOrdered().Select(Flood)];
    }

    public static Borders Current => s_current.Value;
    static readonly Lazy<Borders> s_current = new(() => new());

    public Place LocationAt(float x, float z)
    {
        int best = 0;
        for (int i = 1; i < m_reach.Length; i++)
            if (Sample(m_reach[i], x, z) < Sample(m_reach[best], x, z)) best = i;
        return m_locations[best];
    }

    /// <summary>Returns the approximate distance to the nearest border in metres.</summary>
    public float BorderDistance(float x, float z)
    {
        float first = float.MaxValue, second = float.MaxValue;
        foreach (float[] reach in m_reach)
        {
            float here = Sample(reach, x, z);
            if (here < first) (first, second) = (here, first);
            else second = MathF.Min(second, here);
        }
        return (second - first) / 2;
    }

    float[] Flood(Place from)
    {
        float[] reach = new float[Size * Size];
        Array.Fill(reach, float.MaxValue);
        var queue = new PriorityQueue<int, float>();
        foreach (var place in Places.All)
        {
            if (Places.NearestLocation(place) != from) continue;
            int i = (int)((place.Z + Half) / Cell + 0.5f) * Size + (int)((place.X + Half) / Cell + 0.5f);
            reach[i] = Vector2.Distance(new(from.X, from.Z), new(place.X, place.Z)) * Held;
            queue.Enqueue(i, reach[i]);
        }
        while (queue.TryDequeue(out int i, out float soFar))
        {
            if (soFar > reach[i]) continue;
            foreach (var (dx, dz) in s_steps)
            {
                int x = i % Size + dx, z = i / Size + dz, n = z * Size + x;
                if ((uint)x >= Size || (uint)z >= Size) continue;
                float total = soFar + MathF.Sqrt(dx * dx + dz * dz) * Cell + MathF.Max(m_height[n] - m_height[i], 0) * Climb
                    + MathF.Max(m_wet[n] - m_wet[i], 0);
                if (total >= reach[n]) continue;
                reach[n] = total;
                queue.Enqueue(n, total);
            }
        }
        return reach;
    }

    static Vector2 PlaceOf(int i) => new(i % Size * Cell - Half, i / Size * Cell - Half);

    static float Sample(float[] map, float x, float z)
    {
        x = Math.Clamp((x + Half) / Cell, 0, Size - 1.001f);
        z = Math.Clamp((z + Half) / Cell, 0, Size - 1.001f);
        int i = (int)z * Size + (int)x;
        float u = x - (int)x, v = z - (int)z;
        return float.Lerp(float.Lerp(map[i], map[i + 1], u), float.Lerp(map[i + Size], map[i + Size + 1], u), v);
    }
}
