/// <summary>Which colours of the sky show: one palette, on its way to another.</summary>
readonly record struct SkyPaletteState(int IndexA, int IndexB, float Blend);
