namespace Engine;

/// <summary>Two round ends and all between them; with equal ends a ball.</summary>
readonly record struct Capsule(Vector3 A, Vector3 B, float Radius)
{
    public Bounds Bounds => new(Vector3.Min(A, B) - new Vector3(Radius), Vector3.Max(A, B) + new Vector3(Radius));

    public Capsule Moved(Vector3 by) => new(A + by, B + by, Radius);
}
