namespace Content;

/// <summary>A smooth curve through points.</summary>
static class Spline
{
    /// <summary>Returns the position on the curve; t is from 0 to 1.</summary>
    public static Vector3 At(ReadOnlySpan<Vector3> points, float t)
    {
        float at = Math.Clamp(t, 0, 1) * (points.Length - 1);
        int i = Math.Min((int)at, points.Length - 2);
        return Between(points[Math.Max(i - 1, 0)], points[i], points[i + 1], points[Math.Min(i + 2, points.Length - 1)], at - i);
    }

    /// <summary>Returns a position between b and c, on a curve that comes from a and continues to d.</summary>
    public static Vector3 Between(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
}
