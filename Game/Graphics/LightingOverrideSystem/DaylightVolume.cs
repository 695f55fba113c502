/// <summary>Sun, ambient light and clouds in a volume. Colours are in sRGB.</summary>
sealed class DaylightVolume : VolumeSettings
{
    public Colour? Sun { get; set; }
    public float? Power { get; set; }
    /// <summary>Ambient light from the sky, and light reflected by the ground.</summary>
    public Colour? Shade { get; set; }
    public Colour? Bounce { get; set; }
    /// <summary>From 0 to 1.</summary>
    public float? Clouds { get; set; }

    public override void Blend(VolumeSettings soFar, float weight)
    {
        var all = (DaylightVolume)soFar;
        all.Sun = Mix(all.Sun, Sun, weight);
        all.Power = Mix(all.Power, Power, weight);
        all.Shade = Mix(all.Shade, Shade, weight);
        all.Bounce = Mix(all.Bounce, Bounce, weight);
        all.Clouds = Mix(all.Clouds, Clouds, weight);
    }

    public override void Clear() =>
        (Sun, Power, Shade, Bounce, Clouds) = (Colour.White, 3, Colour.Hex(0xC0CEEC), Colour.Hex(0xC4BEA0), 0.5f);
}
