namespace Engine;

/// <summary>The tone curve of Frame.glsl and its inverse.</summary>
static class ToneCurve
{
    static Colour s_last;
    static Vector4 s_light;

    /// <summary>Computes the light that appears as this colour after the tone curve, so that fog looks as chosen.</summary>
    public static Vector4 LightOf(Colour seen)
    {
        if (seen == s_last) return s_light;
        s_last = seen;
        return s_light = new(ToLight(seen.R), ToLight(seen.G), ToLight(seen.B), seen.A);
    }

    static float ToScreen(float light)
    {
        light *= 0.85f;
        float film = MathF.Min(1, MathF.Sqrt(light * (1 + 0.08f * light) / (1 + 0.9f * light)));
        return film + (film * film * (3 - 2 * film) - film) * 0.3f;
    }

    static float ToLight(float seen)
    {
        float low = 0, high = 20;
        for (int step = 0; step < 20; step++)
        {
            float middle = (low + high) / 2;
            if (ToScreen(middle) < seen) low = middle;
            else high = middle;
        }
        return (low + high) / 2;
    }
}
