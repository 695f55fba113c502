/// <summary>Sun, sky and air over the valley; each location adds its own.</summary>
sealed class Daylight : Component
{
    protected override void OnEnable()
    {
        var sun = Owner.Get<Light>()!;
        sun.Colour = new(1, 0.87f, 0.7f);
        sun.Power = 3.2f;
        // From the south-east, still low.
        Transform.Rotation = Angles.Look(-Angles.Yaw(138).Forward(24));
        var world = Lighting.World;
        world.Sky = new("Sky") { ["_Clouds"] = 0.45f };
        world.Fog.Mode = FogMode.Exponential;
        world.Fog.Density = 0.0008f;
        world.Fog.Colour = Colour.Hex(0xDCE4E6);
    }
}

static class Directions
{
    /// <summary>Where something looks that is turned like this and lifted by some degrees.</summary>
    public static Vector3 Forward(this Quaternion turn, float lift = 0)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(lift));
        return Vector3.Transform(new(0, sin, cos), turn);
    }
}
