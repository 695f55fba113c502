namespace Engine;

/// <summary>A convex shape that can compute its nearest point to a segment.</summary>
interface IPiece
{
    void Nearest(Vector3 a, Vector3 b, out Vector3 mine, out Vector3 theirs);
}

/// <summary>A line between two points.</summary>
readonly struct SegmentPiece(Vector3 a, Vector3 b) : IPiece
{
    public void Nearest(Vector3 from, Vector3 to, out Vector3 mine, out Vector3 theirs) =>
        Closest.Segments(from, to, a, b, out mine, out theirs);
}

/// <summary>A single triangle.</summary>
readonly struct TrianglePiece(Vector3 a, Vector3 b, Vector3 c) : IPiece
{
    public void Nearest(Vector3 from, Vector3 to, out Vector3 mine, out Vector3 theirs) =>
        Closest.SegmentAndTriangle(from, to, a, b, c, out mine, out theirs);
}

/// <summary>A box around the origin.</summary>
readonly struct BoxPiece(Vector3 half) : IPiece
{
    public void Nearest(Vector3 from, Vector3 to, out Vector3 mine, out Vector3 theirs)
    {
        mine = from == to ? from : from + (to - from) * Closest.OnSegmentToBox(from, to, half);
        theirs = Vector3.Clamp(mine, -half, half);
    }
}

/// <summary>Moves a capsule against a convex shape.</summary>
static class Convex
{
    /// <summary>Shapes closer than this touch each other.</summary>
    public const float Touch = 5e-4f;

    /// <summary>
    /// Returns false if the start already touches the piece, unless the sweep stops at such contacts and moves into the piece.
    /// </summary>
    public static bool Meets<T>(in T piece, in Sweep sweep, Vector3 from, Vector3 axis, Vector3 direction, float radius, float limit,
        out float distance, out Vector3 point, out Vector3 normal) where T : struct, IPiece
    {
        // The distance between the shapes is a convex function of the way. So each step along the tangent comes closer and never goes
        // past the contact.
        distance = 0;
        for (int round = 0; ; round++)
        {
            var a = from + direction * distance;
            piece.Nearest(a, a + axis, out var mine, out point);
            normal = mine - point;
            float length = normal.Length();
            if (length < 1e-6f) return false;
            normal /= length;
            float gap = length - radius, closing = -Vector3.Dot(normal, direction);
            if (round == 0 && gap <= Touch && !sweep.Stops) return false;
            if (closing <= 1e-4f) return false;
            if (gap <= Touch || round == 20) return true;
            distance += gap / closing;
            if (distance > limit) return false;
        }
    }
}
