namespace Content;

/// <summary>
/// Creates the texture of the hair: four different locks side by side. Red is the tone of the strands, green their width relative to the
/// widest one, alpha the frayed tips and edges.
/// </summary>
static class HorseStrands
{
    const int Size = 256;
    /// <summary>Half the width of a strand at its root; a lock is 2 wide.</summary>
    const float RootWidth = 0.31f;
    /// <summary>Where a strand gets thinner, it ends: from a distance, it would break up into dots that hang in the air.</summary>
    const float LeastWidth = 0.05f;

    public static Texture Draw()
    {
        var texture = new Texture(Size, Size, Format.Rgba8, mips: true, linear: true) { Name = "Horse/Strands", Wrap = Wrap.Clamp };
        var pixels = texture.Pixels();
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
            {
                int column = x / (Size / 4);
                float v = (y + 0.5f) / Size, u = (x % (Size / 4) + 0.5f) / (Size / 8f) - 1;
                var (inside, wide) = Wisps(column, u, v);
                float strand = x + 2.5f * MathF.Sin(v * 6 + column * 2) * v;
                float thick = Noise.Smooth(new(strand * 0.22f, v * 1.5f, 0.5f)), fine = Noise.Smooth(new(strand * 0.8f, v * 3, 4.5f));
                int at = (y * Size + x) * 4;
                pixels[at] = Byte(0.22f + 0.36f * thick + 0.30f * fine + 0.7f * Math.Clamp(inside, 0, 0.25f));
                pixels[at + 1] = Byte(wide / RootWidth);
                pixels[at + 3] = Byte(0.5f + inside * 5);
            }
        return texture;
    }

    /// <summary>
    /// Returns how deep a position is inside one of the pointed strands at the end of a lock, and half the width of that strand. Those in
    /// the middle are the longest.
    /// </summary>
    static (float Inside, float Wide) Wisps(int column, float u, float v) => Enumerable.Range(0, 5).Max(wisp =>
    {
        float from = (wisp - 2) * 0.34f, end = 1 - 0.30f * from * from - 0.18f * Noise.Random(column, wisp);
        float middle = from + 0.09f * v * MathF.Sin(v * 7 + 6 * Noise.Random(column, wisp, 1));
        float wide = RootWidth * (1 - MathF.Pow(v / end, 4));
        return (MathF.Min(wide - MathF.Abs(u - middle), wide - LeastWidth), wide);
    });

    static byte Byte(float x) => (byte)(255 * Math.Clamp(x, 0, 1));
}
