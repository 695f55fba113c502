namespace Engine;

/// <summary>Something that looks into the world.</summary>
public interface IEye
{
    Vector3 Place { get; }

    /// <summary>The sides of what it sees: left, right, bottom, top, near, far; they point inwards.</summary>
    void Planes(Span<Plane> six);
}
