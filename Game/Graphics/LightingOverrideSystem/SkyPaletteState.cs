/// <summary>The current colours of the sky: a mix of two palettes.</summary>
readonly record struct SkyPaletteState(int IndexA, int IndexB, float Blend);
