namespace Content.Valley;

/// <summary>Finds the way of a course: on trails where there are any, and never through what stands about.</summary>
sealed class TrailFinder
{
    const float Cell = 4, Half = 540;
    const int Side = (int)(Half * 2 / Cell) + 1;
    static readonly (int X, int Z)[] s_steps = [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (1, -1), (-1, 1), (-1, -1)];

    readonly Land m_land;
    readonly float[] m_toll = new float[Side * Side];

    public TrailFinder(Land land, Ridable ridable)
    {
        m_land = land;
        for (int i = 0; i < m_toll.Length; i++)
        {
            float x = i % Side * Cell - Half, z = i / Side * Cell - Half;
            m_toll[i] = ridable.Reaches(x, z, 1.5f) ? 1 + 0.7f * Steps.Smooth(2, 9, land.TrailDistance(x, z)) : 30;
        }
    }

    /// <summary>A smooth line on the ground.</summary>
    public Vector3[] Through(ReadOnlySpan<Vector2> stops)
    {
        var points = new List<Vector4> { new(stops[0], 0, 0) };
        for (int i = 0; i + 1 < stops.Length; i++) Between(stops[i], stops[i + 1], points);
        return [.. new Curve([.. points]).Points.Select(point => m_land.At(point.X, point.Y))];
    }

    void Between(Vector2 from, Vector2 to, List<Vector4> points)
    {
        int start = Index(from), goal = Index(to);
        var cost = new Dictionary<int, float> { [goal] = 0 };
        var next = new Dictionary<int, int>();
        var queue = new PriorityQueue<int, float>([(goal, 0f)]);
        while (queue.TryDequeue(out int i, out float soFar) && i != start)
        {
            if (soFar > cost[i]) continue;
            foreach (var (dx, dz) in s_steps)
            {
                int x = i % Side + dx, z = i / Side + dz, n = z * Side + x;
                if ((uint)x >= Side || (uint)z >= Side) continue;
                float total = soFar + MathF.Sqrt(dx * dx + dz * dz) * Cell * m_toll[n];
                if (cost.TryGetValue(n, out float known) && known <= total) continue;
                cost[n] = total;
                next[n] = i;
                queue.Enqueue(n, total);
            }
        }
        int step = 0;
        for (int i = start; i != goal; i = next[i])
            if (++step % 5 == 4) points.Add(new(i % Side * Cell - Half, i / Side * Cell - Half, 0, 0));
        if (points.Count > 1 && Vector2.Distance(Curve.Flat(points[^1]), to) < 3 * Cell) points.RemoveAt(points.Count - 1);
        points.Add(new(to, 0, 0));
    }

    static int Index(Vector2 place) => (int)((place.Y + Half) / Cell + 0.5f) * Side + (int)((place.X + Half) / Cell + 0.5f);
}
