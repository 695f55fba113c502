namespace Engine;

/// <summary>Computes the six planes of a view, and tests boxes against them.</summary>
static class Frustum
{
    /// <summary>In the order left, right, bottom, top, near, far; the normals point inwards and have length 1.</summary>
    public static void Planes(in Matrix4x4 m, Span<Plane> six)
    {
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41), y = new(m.M12, m.M22, m.M32, m.M42), z = new(m.M13, m.M23, m.M33, m.M43),
            w = new(m.M14, m.M24, m.M34, m.M44);
        six[0] = Unit(w + x);
        six[1] = Unit(w - x);
        six[2] = Unit(w + y);
        six[3] = Unit(w - y);
        six[4] = Unit(w + z);
        six[5] = Unit(w - z);
    }

    public static bool Sees(ReadOnlySpan<Plane> planes, in Bounds bounds)
    {
        Vector3 centre = (bounds.Min + bounds.Max) / 2, half = (bounds.Max - bounds.Min) / 2;
        foreach (ref readonly var plane in planes)
            if (Vector3.Dot(plane.Normal, centre) + plane.D < -Vector3.Dot(Vector3.Abs(plane.Normal), half)) return false;
        return true;
    }

    static Plane Unit(Vector4 side)
    {
        float length = new Vector3(side.X, side.Y, side.Z).Length();
        return length < 1e-12f ? new(0, 0, 0, 1) : new(side / length);
    }
}
