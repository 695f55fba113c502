namespace Content.Valley;

/// <summary>Finds the way a rider would choose: around steep ground, and across water only where told to.</summary>
sealed class Route
{
    const float Cell = 8;
    const int Size = 140;
    const float Half = Size * Cell / 2;

    static readonly (int X, int Z)[] s_steps =
        [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (1, -1), (-1, 1), (-1, -1), (2, 1), (2, -1), (-2, 1), (-2, -1), (1, 2), (1, -2), (-1, 2),
            (-1, -2)];

    readonly float[] m_height = new float[Size * Size], m_toll = new float[Size * Size];

    public Route(Relief relief) => Parallel.For(0, Size, row =>
    {
        for (int column = 0; column < Size; column++)
        {
            float x = column * Cell - Half, z = row * Cell - Half;
            m_height[row * Size + column] = relief.At(x, z);
            float water = MathF.Min(Plan.River.Nearest(new(x, z)).Distance - 4, Plan.Lake.Min(part => part.Outside(x, z)));
            m_toll[row * Size + column] = 1 + 14 * Steps.Smooth(13, 7, water);
        }
    });

    public Curve Through(ReadOnlySpan<Vector2> stops)
    {
        var points = new List<Vector4> { new(stops[0], 0, 0) };
        for (int i = 0; i + 1 < stops.Length; i++) Between(stops[i], stops[i + 1], points);
        return new([.. points]);
    }

    void Between(Vector2 from, Vector2 to, List<Vector4> points)
    {
        if (Vector2.Distance(from, to) < 45)
        {
            points.Add(new(to, 0, 0));
            return;
        }
        int start = Index(from), goal = Index(to);
        var cost = new Dictionary<int, float> { [goal] = 0 };
        var next = new Dictionary<int, int>();
        var queue = new PriorityQueue<int, float>([(goal, 0f)]);
        while (queue.TryDequeue(out int i, out float soFar) && i != start)
        {
            if (soFar > cost[i]) continue;
            foreach (var (dx, dz) in s_steps)
            {
                int x = i % Size + dx, z = i / Size + dz;
                if ((uint)x >= Size || (uint)z >= Size) continue;
                int n = z * Size + x;
                float length = MathF.Sqrt(dx * dx + dz * dz) * Cell, grade = (m_height[n] - m_height[i]) / length;
                float total = soFar + length * (m_toll[n] + grade * grade * 110 + 0.5f * Ripple.Hash(x, z, 77));
                if (cost.TryGetValue(n, out float known) && known <= total) continue;
                cost[n] = total;
                next[n] = i;
                queue.Enqueue(n, total);
            }
        }
        int step = 0;
        for (int i = start; i != goal; i = next[i])
            if (++step % 4 == 3) points.Add(new(i % Size * Cell - Half, i / Size * Cell - Half, 0, 0));
        if (points.Count > 1 && Vector2.Distance(Curve.Flat(points[^1]), to) < 2 * Cell) points.RemoveAt(points.Count - 1);
        points.Add(new(to, 0, 0));
    }

    static int Index(Vector2 place) => (int)((place.Y + Half) / Cell + 0.5f) * Size + (int)((place.X + Half) / Cell + 0.5f);
}
