namespace Content;

/// <summary>The light, sky and fog of a picture. Colours are in sRGB.</summary>
/// <param name="From">The direction from which the light comes, as a heading.</param>
/// <param name="Height">Degrees above the horizon.</param>
sealed record PaintingLight(float From, float Height)
{
    public uint Sun { get; init; } = 0xFFDCAE;
    public float Power { get; init; } = 3.8f;
    public uint Shade { get; init; } = 0xC0CEEC;
    public uint Bounce { get; init; } = 0xD6BE98;
    public uint Zenith { get; init; } = 0x2E86D2;
    public uint Haze { get; init; } = 0xE4ECDE;
    /// <summary>The distance in metres at which the fog hides everything.</summary>
    public float Far { get; init; } = 2400;
    public float Clouds { get; init; } = 0.5f;
    public float Exposure { get; init; } = 1.05f;
    public float Saturation { get; init; } = 1.08f;
    /// <summary>Brightness of windows and lanterns.</summary>
    public float Lamps { get; init; } = 0.1f;
    public float Bloom { get; init; } = 0.2f;

    public VolumeSettings[] Settings() =>
    [
        new DaylightVolume
        {
            Sun = Colour.Hex(Sun), Power = Power, Shade = Colour.Hex(Shade), Bounce = Colour.Hex(Bounce), Clouds = Clouds,
        },
        new SkyPaletteVolume { PaletteIndex = new(0, 0, 0) },
        new FogOverrideVolume { BlendIntensity = 1, FogColor = Colour.Hex(Haze), StartDistance = 0, EndDistance = Far },
        new EffectSettings { Exposure = Exposure, Saturation = Saturation, Bloom = Bloom, Vignette = 0.25f },
    ];

    /// <summary>Golden light with long shadows.</summary>
    public static PaintingLight Evening(float from) => new(from, 13)
    {
        Sun = 0xFFC27E, Power = 4.4f, Shade = 0xA8B8E6, Bounce = 0xD0AE88, Zenith = 0x3C7CC4, Haze = 0xF2DDBE, Far = 1900, Clouds = 0.55f,
    };

    public static PaintingLight Morning(float from) => new(from, 29) { Shade = 0xBCCBF0, Haze = 0xE6ECDD, Far = 2000, Clouds = 0.52f };

    /// <summary>Cold light in the mountains.</summary>
    public static PaintingLight Cold(float from) => new(from, 35)
    {
        Sun = 0xF8F0EC, Power = 3.4f, Shade = 0xB4C8F2, Bounce = 0xB8B6B0, Zenith = 0x3A6CB0, Haze = 0xCBD7E5, Far = 1500, Clouds = 0.64f,
    };

    /// <summary>Moonlight and lamps.</summary>
    public static PaintingLight Night(float from) => new(from, 34)
    {
        Sun = 0x9DB8F0, Power = 0.9f, Shade = 0x33436E, Bounce = 0x2A3350, Zenith = 0x0B1838, Haze = 0x24365E, Far = 1500, Clouds = 0.42f,
        Exposure = 1.15f, Saturation = 1.05f, Lamps = 1.6f, Bloom = 0.5f,
    };
}
