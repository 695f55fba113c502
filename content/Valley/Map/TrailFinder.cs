namespace Content.Valley;

/// <summary>Finds the path of a course: it uses trails where possible and avoids obstacles.</summary>
sealed class TrailFinder
{
    const float Cell = 4, Half = 540, ThroughGate = 16;
    const int Side = (int)(Half * 2 / Cell) + 1;
    static readonly (int X, int Z)[] s_steps = [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (1, -1), (-1, 1), (-1, -1)];

    readonly Land m_land;
    readonly float[] m_toll = new float[Side * Side];
    readonly GridWay m_way;

    /// <param name="offTrail">The factor by which distances away from trails count more.</param>
    public TrailFinder(Land land, Ridable ridable, float offTrail = 0.7f)
    {
        m_land = land;
        m_way = new(Side, Cell, Half, s_steps, (_, to, length) => length * m_toll[to]);
        for (int i = 0; i < m_toll.Length; i++)
        {
            float x = i % Side * Cell - Half, z = i / Side * Cell - Half;
            m_toll[i] = ridable.Reaches(x, z, 1.5f) ? 1 + offTrail * Steps.Smooth(2, 9, land.TrailDistance(x, z)) : 30;
        }
    }

    /// <summary>Returns a smooth line on the ground.</summary>
    public Vector3[] Through(ReadOnlySpan<Vector2> stops)
    {
        var points = new List<Vector4> { new(stops[0], 0, 0) };
        for (int i = 0; i + 1 < stops.Length; i++)
            // The grid is too coarse for gates, so two points near each other are connected directly.
            if (Vector2.Distance(stops[i], stops[i + 1]) < ThroughGate) points.Add(new(stops[i + 1], 0, 0));
            else m_way.Between(stops[i], stops[i + 1], every: 5, points);
        return [.. new Curve([.. points]).Points.Select(point => m_land.At(point.X, point.Y))];
    }
}
