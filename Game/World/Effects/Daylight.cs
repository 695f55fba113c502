/// <summary>Sun, sky and air over the valley. Volumes say how they look where the eye is.</summary>
[Order(100)]
sealed class Daylight : Component
{
    /// <summary>Degrees from north over east, and above the horizon.</summary>
    const float SunHeading = 150, SunHeight = 27;
    /// <summary>How much of what bounces off the ground lights a wall, and of that what faces down.</summary>
    const float OnWalls = 0.55f, FromBelow = 0.8f;

    static readonly NameId s_clouds = "_Clouds";

    readonly Material m_sky = new("Sky") { ["_Palettes"] = (ReadOnlySpan<Vector4>)ZoneLooks.Palettes };

    /// <summary>From the valley towards the sun.</summary>
    public static Vector3 TowardsSun => -Vector3.Transform(Vector3.UnitZ, SunTurn);
    static Quaternion SunTurn => Angles.FromEuler(new(SunHeight, SunHeading + 180, 0));

    public required Light Sun { get; init; }
    public required Camera Eye { get; init; }

    protected override void OnCreate()
    {
        Sun.Transform.Rotation = SunTurn;
        var look = new Volume { Priority = -1 };
        look.Settings.AddRange(ZoneLooks.Base);
        Owner.Add(look);
        Lighting.World.Sky = m_sky;
        Lighting.World.Fog.Mode = FogMode.Linear;
        HxLightingOverrideRendererFeature.Create();
        // A lamp in every window, also by day.
        Shader.Globals["_Lamps"] = 0.1f;
    }

    protected override void OnLateUpdate()
    {
        var light = Volume.At<DaylightVolume>(Eye);
        Vector4 shade = light.Shade!.Value, bounce = light.Bounce!.Value;
        (Sun.Colour, Sun.Power) = (light.Sun!.Value, light.Power!.Value);
        var ambient = Lighting.World.Ambient;
        (ambient.Above, ambient.Around, ambient.Below) = (shade, Vector4.Lerp(shade, bounce, OnWalls), bounce * FromBelow);
        m_sky[s_clouds] = light.Clouds!.Value;
    }
}
