namespace Content.Valley;

/// <summary>An ellipse on the map.</summary>
readonly record struct Oval(float X, float Z, float RadiusX, float RadiusZ)
{
    public Vector2 Centre => new(X, Z);

    /// <summary>Returns the distance from the edge in metres; negative inside.</summary>
    public float Outside(float x, float z)
    {
        float dx = (x - X) / RadiusX, dz = (z - Z) / RadiusZ;
        return (MathF.Sqrt(dx * dx + dz * dz) - 1) * MathF.Min(RadiusX, RadiusZ);
    }
}
