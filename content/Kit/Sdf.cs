namespace Content;

/// <summary>Signed distances to solids in metres; negative inside. They are exact only near the surface.</summary>
static class Sdf
{
    /// <summary>Two spheres and the cone that touches both.</summary>
    public static float RoundCone(Vector3 p, Vector3 a, Vector3 b, float ra, float rb)
    {
        Vector3 axis = b - a, fromA = p - a;
        float length = axis.Length();
        // One sphere can contain the other.
        if (length <= MathF.Abs(ra - rb)) return MathF.Min(fromA.Length() - ra, (p - b).Length() - rb);
        float along = Vector3.Dot(fromA, axis) / length, across = MathF.Sqrt(MathF.Max(0, fromA.LengthSquared() - along * along));
        float sin = (ra - rb) / length, cos = MathF.Sqrt(1 - sin * sin), k = cos * along - sin * across;
        if (k < 0) return fromA.Length() - ra;
        return k > cos * length ? (p - b).Length() - rb : across * cos + along * sin - ra;
    }

    /// <summary>A row of connected round cones, given by position and radius of each joint.</summary>
    public static float Chain(Vector3 p, float soft, params ReadOnlySpan<Vector4> joints)
    {
        float d = float.MaxValue;
        for (int i = 1; i < joints.Length; i++)
            d = Join(d, RoundCone(p, joints[i - 1].AsVector3(), joints[i].AsVector3(), joints[i - 1].W, joints[i].W), soft);
        return d;
    }

    public static float Ellipsoid(Vector3 p, Vector3 centre, Vector3 radii)
    {
        p -= centre;
        float k0 = (p / radii).Length(), k1 = (p / (radii * radii)).Length();
        return k1 < 1e-6f ? -MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z)) : k0 * (k0 - 1) / k1;
    }

    public static float Box(Vector3 p, Vector3 centre, Vector3 half, float round)
    {
        Vector3 q = Vector3.Abs(p - centre) - half + new Vector3(round);
        return Vector3.Max(q, Vector3.Zero).Length() + MathF.Min(MathF.Max(q.X, MathF.Max(q.Y, q.Z)), 0) - round;
    }

    /// <summary>
    /// Combines two solids with a fillet of about width k. Two limbs of equal thickness become thicker by a quarter of k.
    /// </summary>
    public static float Join(float a, float b, float k)
    {
        float h = MathF.Max(k - MathF.Abs(a - b), 0) / k;
        return MathF.Min(a, b) - h * h * k * 0.25f;
    }

    /// <summary>Returns the intersection of two solids with a rounded edge. To cut a solid away, pass its negative distance.</summary>
    public static float Cut(float a, float b, float k) => -Join(-a, -b, k);

    /// <summary>Returns a smooth transition from 0 to 1.</summary>
    public static float Ramp(float from, float to, float x)
    {
        float t = Math.Clamp((x - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>Returns the distance of a point to a line of points from left to right; negative above the line.</summary>
    public static float DistanceBelow(Vector2 p, ReadOnlySpan<Vector2> line)
    {
        float nearest = 9;
        bool isBelow = false;
        for (int i = 1; i < line.Length; i++)
        {
            Vector2 a = line[i - 1], b = line[i];
            float t = Math.Clamp(Vector2.Dot(p - a, b - a) / (b - a).LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, Vector2.Distance(p, Vector2.Lerp(a, b, t)));
            if (p.X > a.X && p.X <= b.X) isBelow = p.Y < a.Y + (b.Y - a.Y) * (p.X - a.X) / (b.X - a.X);
        }
        return isBelow ? nearest : -nearest;
    }
}
