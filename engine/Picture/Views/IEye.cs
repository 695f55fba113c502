namespace Engine;

/// <summary>A viewpoint in the world.</summary>
public interface IEye
{
    Vector3 Place { get; }

    /// <summary>The planes in the order left, right, bottom, top, near, far; the normals point inwards.</summary>
    void Planes(Span<Plane> six);
}
