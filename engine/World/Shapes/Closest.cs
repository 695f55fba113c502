/*
 * Computes the pairs of nearest points from which Convex derives distances; no radius enters here,
 * as Convex subtracts it afterwards. SegmentAndTriangle combines the other parts: OnTriangle for
 * the ends of the segment, Segments for the edges of the triangle and Crosses for a segment that
 * pierces it, while Keep retains the closest pair. OnSegmentToBox works on its own with Slope.
 * Nothing is stored between calls.
 */
namespace Engine;

/// <summary>Computes nearest points between points, segments, triangles and boxes.</summary>
static class Closest
{
    public static Vector3 OnSegment(Vector3 a, Vector3 b, Vector3 point)
    {
        var way = b - a;
        float length = way.LengthSquared();
        // The length is squared, so ends closer than 1e-6 count as one point, which avoids
        // dividing by zero.
        return length < 1e-12f ? a : a + way * Math.Clamp(Vector3.Dot(point - a, way) / length, 0, 1);
    }

    /// <summary>
    /// Tests corners and edges before the inside, and the first region that fits gives the answer.
    /// With the corners (0,0,0), (1,0,0), (0,1,0) and the point (0.5,-1,0), d1 = 0.5, d3 = -0.5 and
    /// vc = -1, so the edge from a to b returns (0.5,0,0).
    /// </summary>
    public static Vector3 OnTriangle(Vector3 a, Vector3 b, Vector3 c, Vector3 point)
    {
        Vector3 ab = b - a, ac = c - a, ap = point - a;
        float d1 = Vector3.Dot(ab, ap), d2 = Vector3.Dot(ac, ap);
        if (d1 <= 0 && d2 <= 0) return a;

        var bp = point - b;
        float d3 = Vector3.Dot(ab, bp), d4 = Vector3.Dot(ac, bp);
        if (d3 >= 0 && d4 <= d3) return b;

        float vc = d1 * d4 - d3 * d2;
        if (vc <= 0 && d1 >= 0 && d3 <= 0) return a + ab * (d1 / (d1 - d3));

        var cp = point - c;
        float d5 = Vector3.Dot(ab, cp), d6 = Vector3.Dot(ac, cp);
        if (d6 >= 0 && d5 <= d6) return c;

        float vb = d5 * d2 - d1 * d6;
        if (vb <= 0 && d2 >= 0 && d6 <= 0) return a + ac * (d2 / (d2 - d6));

        float va = d3 * d6 - d5 * d4;
        if (va <= 0 && d4 - d3 >= 0 && d5 - d6 >= 0) return b + (c - b) * ((d4 - d3) / (d4 - d3 + d5 - d6));

        // Here va, vb and vc are in proportion to the weights of a, b and c; dividing by their sum
        // makes the weights add up to 1.
        float share = 1 / (va + vb + vc);
        return a + ab * (vb * share) + ac * (vc * share);
    }

    public static void Segments(Vector3 a, Vector3 b, Vector3 c, Vector3 d, out Vector3 onFirst, out Vector3 onSecond)
    {
        Vector3 first = b - a, second = d - c, between = a - c;
        float firstLength = first.LengthSquared(), secondLength = second.LengthSquared();
        float s = 0, t;
        if (firstLength < 1e-12f)
        {
            onFirst = a;
            onSecond = OnSegment(c, d, a);
            return;
        }
        float back = Vector3.Dot(first, between);
        if (secondLength < 1e-12f) t = 0;
        else
        {
            float common = Vector3.Dot(first, second), ahead = Vector3.Dot(second, between);
            float spread = firstLength * secondLength - common * common;
            // For nearly parallel segments the division is unstable, so s stays 0. The threshold
            // is relative to both lengths and thus limits only the angle, to about 0.001 radians.
            if (spread > 1e-6f * firstLength * secondLength) s = Math.Clamp((common * ahead - back * secondLength) / spread, 0, 1);
            t = Math.Clamp((common * s + ahead) / secondLength, 0, 1);
        }
        onSecond = c + second * t;
        // Clamping t can make s outdated, so the first point is found again from the second.
        onFirst = OnSegment(a, b, onSecond);
    }

    public static void SegmentAndTriangle(Vector3 a, Vector3 b, Vector3 x, Vector3 y, Vector3 z,
        out Vector3 onSegment, out Vector3 onTriangle)
    {
        onSegment = a;
        onTriangle = OnTriangle(x, y, z, a);
        // Crosses writes the points only if it returns true; otherwise the pair for a remains as
        // the first candidate.
        if (a == b || Crosses(a, b, x, y, z, ref onSegment, ref onTriangle)) return;
        float best = Vector3.DistanceSquared(onSegment, onTriangle);
        Keep(b, OnTriangle(x, y, z, b), ref best, ref onSegment, ref onTriangle);
        Segments(a, b, x, y, out var mine, out var theirs);
        Keep(mine, theirs, ref best, ref onSegment, ref onTriangle);
        Segments(a, b, y, z, out mine, out theirs);
        Keep(mine, theirs, ref best, ref onSegment, ref onTriangle);
        Segments(a, b, z, x, out mine, out theirs);
        Keep(mine, theirs, ref best, ref onSegment, ref onTriangle);
    }

    /// <summary>The point on a segment that is nearest to a box around the origin, as a share of the segment.</summary>
    public static float OnSegmentToBox(Vector3 a, Vector3 b, Vector3 half)
    {
        // The derivative of the squared distance increases along the segment, and is linear between the planes of the box.
        var way = b - a;
        float low = 0, high = 1, slopeLow = Slope(a, way, half, 0), slopeHigh = Slope(a, way, half, 1);
        if (slopeLow >= 0) return 0;
        if (slopeHigh <= 0) return 1;
        for (int plane = 0; plane < 6; plane++)
        {
            int axis = plane >> 1;
            // If the segment is parallel to the plane this divides by zero; the negated comparison
            // below rejects both infinity and NaN.
            float t = ((plane & 1) == 0 ? half[axis] - a[axis] : -half[axis] - a[axis]) / way[axis];
            if (!(t > low && t < high)) continue;
            float slope = Slope(a, way, half, t);
            if (slope > 0) (high, slopeHigh) = (t, slope);
            else (low, slopeLow) = (t, slope);
        }
        // The slope is at most 0 at low and above 0 at high, so the divisor is positive. From
        // (0,3,0) to (3,0,0) with half = 1, the planes narrow the range to 1/3 and 2/3 with slopes
        // -3 and 3, which gives 0.5.
        return low + (high - low) * (-slopeLow / (slopeHigh - slopeLow));
    }

    static float Slope(Vector3 a, Vector3 way, Vector3 half, float t)
    {
        var at = a + way * t;
        return Vector3.Dot(at - Vector3.Clamp(at, -half, half), way);
    }

    static void Keep(Vector3 mine, Vector3 theirs, ref float best, ref Vector3 onSegment, ref Vector3 onTriangle)
    {
        float distance = Vector3.DistanceSquared(mine, theirs);
        if (distance >= best) return;
        best = distance;
        onSegment = mine;
        onTriangle = theirs;
    }

    static bool Crosses(Vector3 a, Vector3 b, Vector3 x, Vector3 y, Vector3 z, ref Vector3 onSegment, ref Vector3 onTriangle)
    {
        var normal = Vector3.Cross(y - x, z - x);
        float from = Vector3.Dot(a - x, normal), to = Vector3.Dot(b - x, normal);
        // An end that lies in the plane gives 0 and is left to the candidates for ends and edges.
        if (from * to >= 0) return false;
        var at = a + (b - a) * (from / (from - to));
        if (Vector3.Dot(Vector3.Cross(y - x, at - x), normal) < 0
            || Vector3.Dot(Vector3.Cross(z - y, at - y), normal) < 0
            || Vector3.Dot(Vector3.Cross(x - z, at - z), normal) < 0) return false;
        onSegment = onTriangle = at;
        return true;
    }
}
