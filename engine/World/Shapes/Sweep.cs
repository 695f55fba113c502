namespace Engine;

/// <summary>A capsule on its straight way; without an axis it is a ball, without a radius a ray.</summary>
readonly struct Sweep(Vector3 from, Vector3 axis, float radius, Vector3 direction, bool stops = false,
    float ceiling = float.PositiveInfinity)
{
    /// <summary>The centre of one round end, and the way to the other.</summary>
    public readonly Vector3 From = from, Axis = axis;
    public readonly Vector3 Direction = direction;
    public readonly float Radius = radius;
    /// <summary>Also meets what it touches already, if it moves into it.</summary>
    public readonly bool Stops = stops;
    /// <summary>Contacts above it don't count: what is higher than a step is no ground.</summary>
    public readonly float Ceiling = ceiling;

    public bool IsRay => Radius == 0;
    public Capsule Start => new(From, From + Axis, Radius);
}

/// <summary>The nearest thing on a way so far.</summary>
struct Impact(float limit)
{
    public Collider? Collider;
    public float Distance = limit;
    /// <summary>Normal points from the contact to what came; Face is that of the surface there.</summary>
    public Vector3 Point, Normal, Face;

    /// <summary>Of surfaces that meet in one edge the most level one counts, so a kerb is known by its top.</summary>
    public readonly bool IsBeatenBy(float distance, Vector3 face) =>
        distance < Distance - 1e-4f || distance < Distance + 1e-4f && face.Y > Face.Y;
}
