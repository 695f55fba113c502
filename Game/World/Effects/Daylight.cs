/// <summary>Sun, sky and air over the valley. Each location has its own, and the nearest ones mix, so a rider feels where she is.</summary>
[Order(100)]
sealed class Daylight : Component
{
    /// <summary>Degrees from north over east, and above the horizon.</summary>
    const float SunHeading = 150, SunHeight = 27;
    /// <summary>Metres over which the air of one location gives way to the next.</summary>
    const float Blend = 45;

    static readonly NameId s_zenith = "_Zenith", s_clouds = "_Clouds";

    readonly EffectSettings m_effects = new();
    readonly Material m_sky = new("Sky");
    readonly float[] m_shares = new float[ValleyMap.Current.Locations.Length];
    readonly Air[] m_airs = [.. ValleyMap.Current.Locations.Select(location => Air.Of(location.Id))];

    public required Light Sun { get; init; }
    public required Camera Eye { get; init; }

    protected override void OnCreate()
    {
        Sun.Transform.Rotation = Angles.FromEuler(new(SunHeight, SunHeading + 180, 0));
        Owner.Add(new Volume { Settings = { m_effects } });
        Lighting.World.Sky = m_sky;
        // A lamp in every window, also by day.
        Shader.Globals["_Lamps"] = 0.1f;
        Lighting.World.Fog.Mode = FogMode.Exponential;
    }

    protected override void OnLateUpdate()
    {
        Weigh(Eye.Transform.Position);
        var air = default(Air);
        for (int i = 0; i < m_airs.Length; i++)
            if (m_shares[i] > 0.001f) air = air.With(m_airs[i], m_shares[i]);
        (Sun.Colour, Sun.Power) = ((Colour)air.Sun, air.Power);
        (Lighting.World.Fog.Colour, Lighting.World.Fog.Density) = ((Colour)air.Haze, air.Thickness);
        var ambient = Lighting.World.Ambient;
        (ambient.Above, ambient.Around, ambient.Below) =
            ((Colour)air.Shade, (Colour)Vector4.Lerp(air.Shade, air.Bounce, 0.55f), (Colour)(air.Bounce * 0.8f));
        m_sky[s_zenith] = (Colour)air.Zenith;
        m_sky[s_clouds] = air.Clouds;
        (m_effects.Exposure, m_effects.Saturation) = (air.Exposure, air.Saturation);
    }

    /// <summary>The nearest location has most to say; shares add up to 1.</summary>
    void Weigh(Vector3 place)
    {
        var locations = ValleyMap.Current.Locations;
        float nearest = float.MaxValue, sum = 0;
        for (int i = 0; i < locations.Length; i++)
        {
            var centre = locations[i].Centre;
            m_shares[i] = new Vector2(centre.X - place.X, centre.Z - place.Z).Length();
            nearest = MathF.Min(nearest, m_shares[i]);
        }
        for (int i = 0; i < m_shares.Length; i++) sum += m_shares[i] = MathF.Exp((nearest - m_shares[i]) / Blend);
        for (int i = 0; i < m_shares.Length; i++) m_shares[i] /= sum;
    }
}
