namespace Content.Valley;

/// <summary>The position of a thing, with its heading in degrees, its scale, and the slope along its X axis.</summary>
readonly record struct ThingSpot(int Kind, Vector3 Place, float Heading, float Scale, float Rise)
{
    public Matrix4x4 Matrix
    {
        get
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Heading));
            return new(cos * Scale, Rise * Scale, -sin * Scale, 0, 0, Scale, 0, 0, sin * Scale, 0, cos * Scale, 0, Place.X, Place.Y,
                Place.Z, 1);
        }
    }
}
