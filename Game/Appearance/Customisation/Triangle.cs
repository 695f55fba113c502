/// <summary>A triangle in space.</summary>
readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C)
{
    const float Nothing = 1.1920929e-7f;

    /// <summary>Whether the corners lie on one line, so that the triangle has no area.</summary>
    public bool IsFlat
    {
        get
        {
            Vector3 e0 = B - A, e1 = C - A;
            float s01 = Vector3.Dot(e0, e1);
            return MathF.Abs(e0.LengthSquared() * e1.LengthSquared() - s01 * s01) < Nothing;
        }
    }

    /// <summary>The point with these barycentric weights.</summary>
    public Vector3 At(Vector3 weights) => A * weights.X + B * weights.Y + C * weights.Z;

    /// <summary>The barycentric weights of the point on the triangle that is nearest to the given one.</summary>
    public Vector3 Nearest(Vector3 point)
    {
        Vector3 e0 = B - A, e1 = C - A, v = point - A;
        float s00 = e0.LengthSquared(), s11 = e1.LengthSquared(), s01 = Vector3.Dot(e0, e1), denominator = s00 * s11 - s01 * s01;
        float along0 = Vector3.Dot(v, e0), along1 = Vector3.Dot(v, e1);
        float w2 = (s00 * along1 - s01 * along0) / denominator;
        if (w2 < 0)
        {
            float t = Math.Clamp(along0 / s00, 0, 1);
            return new(1 - t, t, 0);
        }
        float w1 = (s11 * along0 - s01 * along1) / denominator;
        if (w1 < 0)
        {
            float t = Math.Clamp(along1 / s11, 0, 1);
            return new(1 - t, 0, t);
        }
        if (1 - w1 - w2 < 0)
        {
            float t = Math.Clamp(Vector3.Dot(point - B, C - B) / Vector3.DistanceSquared(B, C), 0, 1);
            return new(0, 1 - t, t);
        }
        return new(1 - w1 - w2, w1, w2);
    }

    /// <summary>Moves the corners along their normals until the point lies in the plane of the triangle.</summary>
    public Triangle SlidTo(Vector3 point, Vector3 normalA, Vector3 normalB, Vector3 normalC)
    {
        var plane = new Plane(B - A, C - A, point);
        return new(plane.Projection(A, normalA), plane.Projection(B, normalB), plane.Projection(C, normalC));
    }

    /// <summary>A plane. The normal has length 1; W is the signed distance from the plane to the origin.</summary>
    public readonly record struct Plane(Vector4 NormalAndDistance)
    {
        public Plane(Vector3 normal, float distance) : this(Normalize(new(normal, distance))) { }

        public Plane(Vector3 normal, Vector3 point) : this(Through(Vector3.Normalize(normal), point)) { }

        /// <param name="a">Parallel to the plane, like b.</param>
        public Plane(Vector3 a, Vector3 b, Vector3 point) : this(Vector3.Cross(a, b), point) { }

        static Vector4 Through(Vector3 normal, Vector3 point) => new(normal, -Vector3.Dot(normal, point));

        public Vector3 Normal => NormalAndDistance.AsVector3();
        public float Distance => NormalAndDistance.W;

        public static Vector4 Normalize(Vector4 planeCoefficients) => planeCoefficients / planeCoefficients.AsVector3().Length();

        /// <summary>
        /// Projects a point onto the plane along a direction. Returns the point itself when the direction is parallel to the plane.
        /// </summary>
        public Vector3 Projection(Vector3 point, Vector3 direction)
        {
            Raycast(point, direction, out float enter);
            return point + direction * enter;
        }

        /// <param name="enter">The distance in multiples of the direction; negative when the plane lies behind the point.</param>
        public bool Raycast(Vector3 origin, Vector3 direction, out float enter)
        {
            float towards = Vector3.Dot(Normal, direction);
            enter = MathF.Abs(towards) <= Nothing ? 0 : -Vector4.Dot(NormalAndDistance, new(origin, 1)) / towards;
            return enter > 0;
        }

        public static implicit operator Vector4(Plane plane) => plane.NormalAndDistance;
    }
}
