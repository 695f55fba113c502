namespace Content;

/// <summary>
/// Flattens an island with as little distortion as possible. Each triangle tries to keep its shape at its current rotation, and the points
/// settle between the triangles' demands.
/// </summary>
sealed class Flatten
{
    const int DiscRounds = 1600, RigidRounds = 160, SettleSteps = 60;

    /// <summary>The three points of each triangle.</summary>
    readonly int[] m_corners;
    /// <summary>The positions that they would have if the triangle were flattened alone.</summary>
    readonly Vector2[] m_shapes;
    /// <summary>The strength with which each edge keeps its length.</summary>
    readonly float[] m_pulls;
    readonly Vector2[] m_flat, m_wishes, m_products;

    /// <summary>Flattens the islands. Each must have exactly one border, without holes or corners at which only two points touch.</summary>
    public static void Lay(Shape shape, IEnumerable<Island> islands) =>
        Parallel.ForEach(islands, island => island.Flat = new Flatten(shape, island).Settled());

    Flatten(Shape shape, Island island)
    {
        var numbers = island.Numbers();
        m_corners = [.. island.Triangles.Select(p => numbers[p])];
        m_shapes = new Vector2[m_corners.Length];
        m_pulls = new float[m_corners.Length];
        (m_flat, m_wishes, m_products) = (new Vector2[numbers.Count], new Vector2[numbers.Count], new Vector2[numbers.Count]);
        for (int f = 0; f < m_corners.Length; f += 3)
            Measure(f, shape.Points[island.Triangles[f]], shape.Points[island.Triangles[f + 1]], shape.Points[island.Triangles[f + 2]]);
    }

    void Measure(int f, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = b - a, ac = c - a;
        float length = MathF.Max(ab.Length(), 1e-6f);
        m_shapes[f + 1] = new(length, 0);
        m_shapes[f + 2] = new(Vector3.Dot(ac, ab) / length, MathF.Max(Vector3.Cross(ab, ac).Length() / length, 1e-6f));
        for (int i = f; i < f + 3; i++)
        {
            Vector2 tip = m_shapes[Next(Next(i))], u = m_shapes[i] - tip, v = m_shapes[Next(i)] - tip;
            m_pulls[i] = Math.Clamp(Vector2.Dot(u, v) / MathF.Max(MathF.Abs(u.X * v.Y - u.Y * v.X), 1e-9f), 0.05f, 20);
        }
    }

    Vector2[] Settled()
    {
        SpreadOnDisc();
        for (int round = 0; round < RigidRounds; round++)
        {
            AskForShapes();
            Settle();
        }
        return m_flat;
    }

    static int Next(int i) => i % 3 == 2 ? i - 2 : i + 1;

    /// <summary>
    /// Creates a first layout without folds: the border is a circle, and all other points are in the centre of their neighbours.
    /// </summary>
    void SpreadOnDisc()
    {
        var rim = Rim();
        float area = 0, gone = 0, length = rim.Values.Sum(r => r.Length);
        for (int f = 0; f < m_corners.Length; f += 3) area += m_shapes[f + 1].X * m_shapes[f + 2].Y / 2;
        int start = rim.Keys.First(), at = start, steps = 0;
        do
        {
            var (sin, cos) = MathF.SinCos(gone / length * MathF.Tau);
            m_flat[at] = MathF.Sqrt(area / MathF.PI) * new Vector2(cos, sin);
            gone += rim[at].Length;
            at = rim[at].To;
            steps++;
        } while (at != start);
        if (steps != rim.Count) throw new InvalidOperationException("An island has a hole.");

        var neighbours = new int[m_flat.Length];
        foreach (int p in m_corners) neighbours[p] += 2;
        for (int round = 0; round < DiscRounds; round++)
        {
            Array.Clear(m_wishes);
            for (int i = 0; i < m_corners.Length; i++)
            {
                int a = m_corners[i], b = m_corners[Next(i)];
                m_wishes[a] += m_flat[b];
                m_wishes[b] += m_flat[a];
            }
            for (int p = 0; p < m_flat.Length; p++)
                if (!rim.ContainsKey(p)) m_flat[p] = Vector2.Lerp(m_flat[p], m_wishes[p] / neighbours[p], 0.95f);
        }
    }

    /// <summary>Returns for each point of the border the next one, and the distance to it.</summary>
    Dictionary<int, (int To, float Length)> Rim()
    {
        var rim = new Dictionary<int, (int, float)>();
        var edges = new HashSet<(int, int)>(m_corners.Length);
        for (int i = 0; i < m_corners.Length; i++) edges.Add((m_corners[i], m_corners[Next(i)]));
        for (int i = 0; i < m_corners.Length; i++)
        {
            if (edges.Contains((m_corners[Next(i)], m_corners[i]))) continue;
            if (!rim.TryAdd(m_corners[i], (m_corners[Next(i)], (m_shapes[i] - m_shapes[Next(i)]).Length())))
                throw new InvalidOperationException("The edge of an island touches itself.");
        }
        return rim.Count > 0 ? rim : throw new InvalidOperationException("An island has no edge.");
    }

    void AskForShapes()
    {
        Array.Clear(m_wishes);
        for (int f = 0; f < m_corners.Length; f += 3)
        {
            float cos = 0, sin = 0;
            for (int i = f; i < f + 3; i++)
            {
                Vector2 want = m_shapes[i] - m_shapes[Next(i)], have = m_flat[m_corners[i]] - m_flat[m_corners[Next(i)]];
                cos += m_pulls[i] * Vector2.Dot(want, have);
                sin += m_pulls[i] * (want.X * have.Y - want.Y * have.X);
            }
            float size = MathF.Max(MathF.Sqrt(cos * cos + sin * sin), 1e-12f);
            (cos, sin) = (cos / size, sin / size);
            for (int i = f; i < f + 3; i++)
            {
                Vector2 want = (m_shapes[i] - m_shapes[Next(i)]) * m_pulls[i];
                var turned = new Vector2(cos * want.X - sin * want.Y, sin * want.X + cos * want.Y);
                m_wishes[m_corners[i]] += turned;
                m_wishes[m_corners[Next(i)]] -= turned;
            }
        }
    }

    /// <summary>
    /// Finds the point positions by the conjugate gradient method, starting from the current ones. A small friction term keeps the island
    /// from drifting away.
    /// </summary>
    void Settle()
    {
        Weigh(m_flat, 0);
        Vector2[] rest = [.. m_wishes.Zip(m_products, (a, b) => a - b)], way = [.. rest];
        Vector2 energy = Dot(rest, rest);
        for (int step = 0; step < SettleSteps && energy.X + energy.Y > 1e-14f; step++)
        {
            Weigh(way, 1e-5f);
            Vector2 far = Ratio(energy, Dot(way, m_products));
            for (int i = 0; i < m_flat.Length; i++)
            {
                m_flat[i] += far * way[i];
                rest[i] -= far * m_products[i];
            }
            Vector2 now = Dot(rest, rest), keep = Ratio(now, energy);
            for (int i = 0; i < m_flat.Length; i++) way[i] = rest[i] + keep * way[i];
            energy = now;
        }
    }

    void Weigh(Vector2[] points, float friction)
    {
        for (int i = 0; i < points.Length; i++) m_products[i] = points[i] * friction;
        for (int i = 0; i < m_corners.Length; i++)
        {
            int a = m_corners[i], b = m_corners[Next(i)];
            Vector2 d = (points[a] - points[b]) * m_pulls[i];
            m_products[a] += d;
            m_products[b] -= d;
        }
    }

    /// <summary>Returns 0 for an axis along which nothing changes any more.</summary>
    static Vector2 Ratio(Vector2 a, Vector2 b) => new(b.X > 0 ? a.X / b.X : 0, b.Y > 0 ? a.Y / b.Y : 0);

    static Vector2 Dot(Vector2[] a, Vector2[] b)
    {
        Vector2 sum = default;
        for (int i = 0; i < a.Length; i++) sum += a[i] * b[i];
        return sum;
    }
}
