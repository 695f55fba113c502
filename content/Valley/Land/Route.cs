namespace Content.Valley;

/// <summary>Finds a convenient way for a rider: around steep ground, and across water only at given points.</summary>
sealed class Route
{
    const float Cell = 8;
    const int Size = 140;
    const float Half = Size * Cell / 2;

    static readonly (int X, int Z)[] s_steps =
        [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (1, -1), (-1, 1), (-1, -1), (2, 1), (2, -1), (-2, 1), (-2, -1), (1, 2), (1, -2), (-1, 2),
            (-1, -2)];

    readonly float[] m_height = new float[Size * Size], m_toll = new float[Size * Size];
    readonly GridWay m_way;

    public Route(Relief relief)
    {
        m_way = new(Size, Cell, Half, s_steps, Cost);
        Parallel.For(0, Size, row => Survey(relief, row));
    }

    void Survey(Relief relief, int row)
    {
        for (int column = 0; column < Size; column++)
        {
            float x = column * Cell - Half, z = row * Cell - Half;
            m_height[row * Size + column] = relief.At(x, z);
            float water = MathF.Min(Plan.River.Nearest(new(x, z)).Distance - 4, Plan.Lake.Min(part => part.Outside(x, z)));
            m_toll[row * Size + column] = 1 + 14 * Steps.Smooth(13, 7, water);
        }
    }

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
        m_way.Between(from, to, every: 4, points);
    }

    float Cost(int from, int to, float length)
    {
        float grade = (m_height[to] - m_height[from]) / length;
        return length * (m_toll[to] + grade * grade * 110 + 0.5f * LandNoise.Hash(to % Size, to / Size, 77));
    }
}
