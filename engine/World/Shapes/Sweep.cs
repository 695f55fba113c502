namespace Engine;

/// <summary>A capsule moving along a straight line. Without an axis it is a ball, without a radius a ray.</summary>
readonly struct Sweep(Vector3 from, Vector3 axis, float radius, Vector3 direction, bool stops = false,
    float ceiling = float.PositiveInfinity)
{
    /// <summary>The centre of one round end.</summary>
    public readonly Vector3 From = from;
    /// <summary>The vector from there to the centre of the other.</summary>
    public readonly Vector3 Axis = axis;
    public readonly Vector3 Direction = direction;
    public readonly float Radius = radius;
    /// <summary>If true, it also hits shapes that it touches at the start, if it moves into them.</summary>
    public readonly bool Stops = stops;
    /// <summary>Contacts above this height are ignored, because ground higher than a step can't be stepped on.</summary>
    public readonly float Ceiling = ceiling;

    public bool IsRay => Radius == 0;
    public Capsule Start => new(From, From + Axis, Radius);
}

/// <summary>The nearest hit so far.</summary>
struct Impact(float limit)
{
    public Collider? Collider;
    public float Distance = limit;
    public Vector3 Point;
    /// <summary>The direction from the contact to the moving shape.</summary>
    public Vector3 Normal;
    /// <summary>The normal of the surface at the contact.</summary>
    public Vector3 Face;

    /// <summary>Where several surfaces meet, the most level one is used, so that a kerb counts as its top.</summary>
    public readonly bool IsBeatenBy(float distance, Vector3 face) =>
        distance < Distance - 1e-4f || distance < Distance + 1e-4f && face.Y > Face.Y;
}
