namespace Engine;

/// <summary>A capsule between two points; if they are equal, a ball.</summary>
readonly record struct Capsule(Vector3 A, Vector3 B, float Radius)
{
    public Bounds Bounds => new(Vector3.Min(A, B) - new Vector3(Radius), Vector3.Max(A, B) + new Vector3(Radius));
}
