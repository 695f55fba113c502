namespace Content;

/// <summary>The hair's texture: four different locks side by side. Red is the tone of the strands, alpha frays the tip and the edges.</summary>
static class HorseStrands
{
    const int Size = 256;

    public static Texture Draw()
    {
        var texture = new Texture(Size, Size, Format.Rgba8, mips: true, linear: true) { Name = "Horse/Strands", Wrap = Wrap.Clamp };
        var pixels = texture.Pixels();
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
            {
                float v = (y + 0.5f) / Size, u = x % (Size / 4) / (Size / 4f), edge = MathF.Abs(u * 2 - 1);
                float strand = x + 3 * MathF.Sin(v * 5 + x / (Size / 4)) * v;
                float thick = Noise.Smooth(new(strand * 0.30f, 1.5f, 0.5f)), fine = Noise.Smooth(new(strand * 0.9f, v * 3, 4.5f));
                float end = 0.58f + 0.44f * thick - 0.42f * edge * edge * edge, left = (end - v) * 6 + (fine - 0.5f) * 0.5f * v;
                int at = (y * Size + x) * 4;
                pixels[at] = Byte(0.40f + 0.38f * thick + 0.30f * fine);
                pixels[at + 3] = Byte(left + 0.5f);
            }
        return texture;
    }

    static byte Byte(float x) => (byte)(255 * Math.Clamp(x, 0, 1));
}
