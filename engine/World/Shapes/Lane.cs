namespace Engine;

/// <summary>The space covered by a box that moves along a straight line; quickly excludes boxes that it can't touch.</summary>
readonly struct Lane
{
    readonly Vector3 m_centre, m_half, m_inverse;

    public Lane(Vector3 centre, Vector3 half, Vector3 direction)
    {
        (m_centre, m_half, Direction) = (centre, half, direction);
        m_inverse = new(Inverse(direction.X), Inverse(direction.Y), Inverse(direction.Z));
    }

    public Lane(in Sweep sweep)
        : this(sweep.From + sweep.Axis / 2, Vector3.Abs(sweep.Axis) / 2 + new Vector3(sweep.Radius), sweep.Direction) { }

    /// <summary>A box that doesn't move.</summary>
    public Lane(Bounds box) : this(box.Centre, box.Size / 2, Vector3.Zero) { }

    public Vector3 Direction { get; }

    /// <summary>The same lane in another space. Distances along it stay the same.</summary>
    public Lane Seen(in Matrix4x4 through) =>
        new(Vector3.Transform(m_centre, through), new Bounds(-m_half, m_half).Placed(through).Size / 2,
            Vector3.TransformNormal(Direction, through));

    public bool Meets(Vector3 min, Vector3 max, float distance)
    {
        var one = (min - m_half - m_centre) * m_inverse;
        var other = (max + m_half - m_centre) * m_inverse;
        Vector3 enter = Vector3.Min(one, other), leave = Vector3.Max(one, other);
        return MathF.Max(MathF.Max(enter.X, enter.Y), MathF.Max(enter.Z, 0))
            <= MathF.Min(MathF.Min(leave.X, leave.Y), MathF.Min(leave.Z, distance));
    }

    /// <summary>
    /// The range of X that the lane covers between two values of Z, empty if From is greater than To, and the lowest height there.
    /// </summary>
    public (float From, float To, float Lowest) Across(float minZ, float maxZ, float distance)
    {
        float one = (minZ - m_half.Z - m_centre.Z) * m_inverse.Z, other = (maxZ + m_half.Z - m_centre.Z) * m_inverse.Z;
        float enter = MathF.Max(0, MathF.Min(one, other)), leave = MathF.Min(distance, MathF.Max(one, other));
        if (enter > leave) return (1, 0, 0);
        Vector3 start = m_centre + Direction * enter, end = m_centre + Direction * leave;
        return (MathF.Min(start.X, end.X) - m_half.X, MathF.Max(start.X, end.X) + m_half.X, MathF.Min(start.Y, end.Y) - m_half.Y);
    }

    /// <summary>The lowest and highest Z of the lane.</summary>
    public (float From, float To) Along(float distance)
    {
        float end = m_centre.Z + Direction.Z * distance;
        return (MathF.Min(m_centre.Z, end) - m_half.Z, MathF.Max(m_centre.Z, end) + m_half.Z);
    }

    // Avoids infinity, because 0 times infinity is not a number.
    static float Inverse(float part) => MathF.Abs(part) < 1e-20f ? 1e20f : 1 / part;
}
