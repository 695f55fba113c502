/// <summary>Defines the light of each region. Between two regions, the default look of the valley is visible.</summary>
static class ZoneLooks
{
    /// <summary>The distance at which fog of thickness 1 hides everything.</summary>
    const float HazeReach = 1.45f;

    /// <param name="Bounce">The light reflected from the ground.</param>
    /// <param name="Thickness">Density of the haze.</param>
    readonly record struct Look(string Location, uint Sun, float Power, uint Shade, uint Bounce, uint Zenith, uint Haze, float Thickness,
        float Clouds, float Exposure, float Saturation);

    static readonly Look[] s_all =
    [
        // Golden, dusty light.
        new("ashgrove_ranch", 0xFFDCAE, 3.8f, 0xC0CEEC, 0xD6BE98, 0x2E86D2, 0xE4ECDE, 0.0006f, 0.5f, 1.03f, 1.08f),
        // High, clear sky.
        new("lark_meadow", 0xFFECD4, 3.5f, 0xB8D0F6, 0xC4BEA0, 0x287AD0, 0xD4E7F0, 0.00042f, 0.58f, 1.03f, 1.1f),
        // Warm light.
        new("littlebell", 0xFFE0BC, 3.4f, 0xBECEF0, 0xD2BCA0, 0x3E86C8, 0xE2E8E2, 0.0006f, 0.54f, 1.06f, 1.08f),
        // Green and blue light with bright spots.
        new("hushwood", 0xFFEEC8, 4.1f, 0xD4E2FF, 0xECDCBC, 0x3D86BC, 0xBCDCE0, 0.0021f, 0.4f, 1.1f, 1.08f),
        // Silvery light.
        new("heron_water", 0xFFF0E2, 3.2f, 0xC0D4F4, 0xC2C2B4, 0x528CC8, 0xDDE7EC, 0.0007f, 0.6f, 1.06f, 1.02f),
        // Evening light.
        new("lantern_hills", 0xFFD09C, 4.5f, 0xA4BCEC, 0xCCB294, 0x1C7ED2, 0xD8E6DC, 0.00024f, 0.62f, 1.06f, 1.12f),
        // Cold, clear light.
        new("the_grumbles", 0xF8F4F8, 3.6f, 0xB4C8F2, 0xB8B6B0, 0x2D66B6, 0xCBD7E5, 0.0004f, 0.62f, 1.05f, 1),
    ];

    /// <summary>The sky colours in the order of the looks, from which the sky shader chooses.</summary>
    public static Vector4[] Palettes => [.. s_all.Select(look => (Vector4)Colour.Hex(look.Zenith))];

    /// <summary>The default look of the valley.</summary>
    public static VolumeSettings[] Base => Profile(Array.FindIndex(s_all, look => look.Location == "lark_meadow"));

    public static ZoneVolumeProfile[] Profiles(ValleyMap map) =>
        [.. s_all.Select((look, i) => new ZoneVolumeProfile(map.ZoneOf(look.Location), Profile(i), look.Location))];

    /// <summary>Returns the region with this sky colour.</summary>
    public static string NameOf(int palette) => s_all[Math.Clamp(palette, 0, s_all.Length - 1)].Location;

    static VolumeSettings[] Profile(int index)
    {
        var look = s_all[index];
        return
        [
            new DaylightVolume
            {
                Sun = Colour.Hex(look.Sun), Power = look.Power, Shade = Colour.Hex(look.Shade), Bounce = Colour.Hex(look.Bounce),
                Clouds = look.Clouds,
            },
            new SkyPaletteVolume { PaletteIndex = new(index, 0, 0) },
            new FogOverrideVolume
            {
                BlendIntensity = 1, FogColor = Colour.Hex(look.Haze), StartDistance = 0, EndDistance = HazeReach / look.Thickness,
            },
            new EffectSettings { Exposure = look.Exposure, Saturation = look.Saturation },
        ];
    }
}
