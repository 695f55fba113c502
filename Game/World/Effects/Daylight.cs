/// <summary>Sets up sun, sky and fog of the valley. Volumes change them depending on the camera's position.</summary>
[Order(100)]
sealed class Daylight : Component
{
    /// <summary>In degrees from north towards east.</summary>
    const float SunHeading = 150;
    /// <summary>In degrees above the horizon.</summary>
    const float SunHeight = 27;
    /// <summary>The share of the light reflected from the ground that reaches vertical surfaces.</summary>
    const float OnWalls = 0.55f;
    /// <summary>The share of it that reaches surfaces facing down.</summary>
    const float FromBelow = 0.8f;

    static readonly NameId s_clouds = "_Clouds";

    readonly Material m_sky = new("Sky") { ["_Palettes"] = (ReadOnlySpan<Vector4>)ZoneLooks.Palettes };

    /// <summary>The direction from the valley to the sun.</summary>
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
        // Windows are slightly lit, even by day.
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
