/// <summary>Mixes palettes of the sky between volumes. Two palettes can be mixed at a time.</summary>
static class SkyPaletteParameter
{
    const float Nothing = 0.001f, All = 0.999f;

    public static SkyPaletteState Interp(SkyPaletteState from, SkyPaletteState to, float t) =>
        t <= Nothing ? from
        : t >= All ? new(to.IndexA, to.IndexA, 0)
        : new(from.IndexA, to.IndexA, from.IndexA == to.IndexA ? 0 : MathF.Max(from.Blend, t));
}
