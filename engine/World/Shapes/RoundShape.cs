namespace Engine;

/// <summary>A ball or a capsule.</summary>
sealed class RoundShape : Shape
{
    Capsule m_capsule;

    public void Fit(in Capsule capsule)
    {
        m_capsule = capsule;
        Bounds = capsule.Bounds;
    }

    public override void Meet(in Sweep sweep, Collider owner, ref Impact impact)
    {
        var piece = new SegmentPiece(m_capsule.A - sweep.From, m_capsule.B - sweep.From);
        if (!Convex.Meets(piece, sweep, Vector3.Zero, sweep.Axis, sweep.Direction, sweep.Radius + m_capsule.Radius, impact.Distance,
            out float distance, out var core, out var normal)) return;
        var point = sweep.From + core + normal * m_capsule.Radius;
        if (point.Y > sweep.Ceiling || !impact.IsBeatenBy(distance, normal)) return;
        impact = new(distance) { Collider = owner, Point = point, Normal = normal, Face = normal };
    }

    public override bool Touches(in Capsule capsule)
    {
        Closest.Segments(capsule.A, capsule.B, m_capsule.A, m_capsule.B, out var mine, out var theirs);
        float reach = capsule.Radius + m_capsule.Radius;
        return Vector3.DistanceSquared(mine, theirs) <= reach * reach;
    }

    public override bool Leave(in Capsule capsule, out Vector3 way)
    {
        Closest.Segments(capsule.A, capsule.B, m_capsule.A, m_capsule.B, out var mine, out var theirs);
        var gap = mine - theirs;
        float length = gap.Length(), depth = capsule.Radius + m_capsule.Radius - length;
        way = length > 1e-4f ? gap / length * depth : Vector3.UnitX * depth;
        return depth > 0;
    }

    public override Vector3 Nearest(Vector3 point)
    {
        var core = Closest.OnSegment(m_capsule.A, m_capsule.B, point);
        var way = point - core;
        float length = way.Length();
        return length <= m_capsule.Radius ? point : core + way * (m_capsule.Radius / length);
    }
}
