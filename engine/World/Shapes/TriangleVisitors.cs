namespace Engine;

/// <summary>
/// Receives triangles. Their corners are relative to a nearby origin, which keeps them exact far from the centre of the world.
/// </summary>
interface ITriangleVisitor
{
    /// <summary>Triangles beyond this distance can be skipped.</summary>
    float Limit { get; }
    void See(Vector3 a, Vector3 b, Vector3 c);
}

/// <summary>Finds the first triangle that a sweep hits.</summary>
struct MeetingTriangles(in Sweep sweep, Collider owner, in Impact impact) : ITriangleVisitor
{
    const float Seam = 1e-3f;

    readonly Sweep m_sweep = sweep;

    public Impact Impact = impact;
    public readonly float Limit => Impact.Distance;

    public void See(Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        float closing = -Vector3.Dot(normal, m_sweep.Direction);
        if (closing <= 0) return;
        float size = normal.Length();
        normal /= size;
        closing /= size;
        float height = -Vector3.Dot(a, normal), other = height + Vector3.Dot(m_sweep.Axis, normal);
        if (MathF.Max(height, other) < 0 || MathF.Min(height, other) - m_sweep.Radius > Impact.Distance * closing) return;
        if (m_sweep.IsRay) SeeRay(a, b, c, normal, height / closing);
        else SeeRound(a, b, c, normal);
    }

    void SeeRay(Vector3 a, Vector3 b, Vector3 c, Vector3 normal, float distance)
    {
        if (distance <= Convex.Touch || distance > Impact.Distance) return;
        var at = m_sweep.Direction * distance;
        if (IsBeyond(a, b, at, normal) || IsBeyond(b, c, at, normal) || IsBeyond(c, a, at, normal)) return;
        KeepIfNearer(distance, at, normal, normal);
    }

    /// <summary>The tolerance prevents that a ray from far away passes between two triangles.</summary>
    static bool IsBeyond(Vector3 from, Vector3 to, Vector3 at, Vector3 normal)
    {
        var edge = to - from;
        return Vector3.Dot(Vector3.Cross(edge, at - from), normal) < -Seam * edge.Length();
    }

    void SeeRound(Vector3 a, Vector3 b, Vector3 c, Vector3 face)
    {
        if (Convex.Meets(new TrianglePiece(a, b, c), m_sweep, Vector3.Zero, m_sweep.Axis, m_sweep.Direction, m_sweep.Radius,
            Impact.Distance, out float distance, out var at, out var normal)) KeepIfNearer(distance, at, normal, face);
    }

    void KeepIfNearer(float distance, Vector3 at, Vector3 normal, Vector3 face)
    {
        var point = m_sweep.From + at;
        if (point.Y > m_sweep.Ceiling || !Impact.IsBeatenBy(distance, face)) return;
        Impact = new(distance) { Collider = owner, Point = point, Normal = normal, Face = face };
    }
}

/// <summary>Finds out whether any triangle touches a capsule.</summary>
struct TouchingTriangles(Vector3 axis, float radius) : ITriangleVisitor
{
    public bool Found;
    public readonly float Limit => Found ? -1 : 0;

    public void See(Vector3 a, Vector3 b, Vector3 c)
    {
        Closest.SegmentAndTriangle(Vector3.Zero, axis, a, b, c, out var mine, out var theirs);
        Found |= Vector3.DistanceSquared(mine, theirs) <= radius * radius;
    }
}

/// <summary>Finds the triangle into which a capsule has moved deepest.</summary>
struct LeavingTriangles(Vector3 axis, float radius) : ITriangleVisitor
{
    float m_deepest;

    public Vector3 Way;
    public readonly float Limit => 0;

    public void See(Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        if (normal == Vector3.Zero) return;
        normal = Vector3.Normalize(normal);
        float height = -Vector3.Dot(a, normal), other = height + Vector3.Dot(axis, normal);
        if (MathF.Max(height, other) <= 0) return;
        Closest.SegmentAndTriangle(Vector3.Zero, axis, a, b, c, out var mine, out var theirs);
        var gap = mine - theirs;
        float length = gap.Length();
        bool crosses = length < 1e-4f;
        float depth = crosses ? radius - MathF.Min(height, other) : radius - length;
        if (depth <= m_deepest) return;
        m_deepest = depth;
        Way = (crosses ? normal : gap / length) * depth;
    }
}
