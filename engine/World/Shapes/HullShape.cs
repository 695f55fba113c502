/*
 * Adds a solid inside to the surface tests of MeshShape. The overrides first ask IsInside, which
 * compares a point with the planes of the triangles, and use the base class for contacts with the
 * surface. This requires a convex tree whose triangles face outwards.
 */
namespace Engine;

/// <summary>A convex hull. Unlike the surface of a mesh, its inside is solid.</summary>
sealed class HullShape : MeshShape
{
    public override void Meet(in Sweep sweep, Collider owner, ref Impact impact)
    {
        if (sweep.Stops || !Touches(sweep.Start)) base.Meet(sweep, owner, ref impact);
    }

    /// <summary>
    /// One end is enough: if only B is inside, the segment crosses the surface.
    /// </summary>
    public override bool Touches(in Capsule capsule) => IsInside(capsule.A, out _) || base.Touches(capsule);

    public override bool Leave(in Capsule capsule, out Vector3 way)
    {
        // The single | evaluates both calls, as both ways are needed below.
        bool isInside = IsInside(capsule.A, out way) | IsInside(capsule.B, out var other);
        if (!isInside) return base.Leave(capsule, out way);
        if (way == Vector3.Zero || other.LengthSquared() > way.LengthSquared()) way = other;
        way += Vector3.Normalize(way) * capsule.Radius;
        return true;
    }

    public override Vector3 Nearest(Vector3 point) => IsInside(point, out _) ? point : base.Nearest(point);

    /// <summary>Returns the shortest way to the surface.</summary>
    bool IsInside(Vector3 point, out Vector3 way)
    {
        float shortest = float.PositiveInfinity;
        way = default;
        for (int i = 0; i < Tree.Count; i++)
        {
            Tree.Corners(i, out var a, out var b, out var c);
            a = Vector3.Transform(a, Place);
            var normal = Vector3.Cross(Vector3.Transform(b, Place) - a, Vector3.Transform(c, Place) - a);
            if (normal == Vector3.Zero) continue;
            // A mirroring transform reverses the cross product.
            normal = Vector3.Normalize(IsMirrored ? -normal : normal);
            float depth = Vector3.Dot(a - point, normal);
            if (depth < 0)
            {
                way = default;
                return false;
            }
            if (depth >= shortest) continue;
            shortest = depth;
            // The small addition leads just past the surface and keeps the way nonzero at depth 0.
            // Of depths 0.2 and 0.8, the first wins with 0.2001.
            way = normal * (depth + 1e-4f);
        }
        return way != Vector3.Zero;
    }
}
