/// <summary>Small signs for the riding screen, drawn from distances so that they are sharp at any size.</summary>
static class RidingIcons
{
    const int Side = 96;

    static Sprite? s_drop, s_trail, s_up;

    /// <summary>Water.</summary>
    public static Sprite Drop => s_drop ??= Draw("Drop", static at =>
    {
        float round = (at - new Vector2(0, -0.25f)).Length() - 0.45f;
        float tip = MathF.Max(MathF.Abs(at.X) * 1.7f + at.Y - 0.8f, -0.2f - at.Y) * 0.6f;
        return MathF.Min(round, tip);
    });

    /// <summary>A way that leads into the distance.</summary>
    public static Sprite Trail => s_trail ??= Draw("Trail", static at =>
    {
        float middle = 0.22f * MathF.Sin(at.Y * 3.2f), half = 0.34f - at.Y * 0.2f;
        return MathF.Max(MathF.Abs(at.X - middle) - half, MathF.Abs(at.Y) - 0.85f);
    });

    /// <summary>An arrowhead that points upwards.</summary>
    public static Sprite Up => s_up ??= Draw("Up", static at =>
        MathF.Max(MathF.Abs(at.Y + MathF.Abs(at.X) * 0.9f - 0.3f) - 0.17f, MathF.Abs(at.X) - 0.65f));

    /// <summary>The shape is where the distance is below 0; both axes run from -1 to 1.</summary>
    static Sprite Draw(string name, Func<Vector2, float> distance)
    {
        var texture = new Texture(Side, Side, linear: true) { Name = name, Wrap = Wrap.Clamp };
        var pixels = texture.Pixels();
        for (int i = 0; i < Side * Side; i++)
        {
            var at = new Vector2(i % Side + 0.5f, i / Side + 0.5f) / (Side / 2f) - Vector2.One;
            pixels.Slice(i * 4, 3).Fill(255);
            pixels[i * 4 + 3] = (byte)(Math.Clamp(0.5f - distance(at) * Side / 3, 0, 1) * 255);
        }
        texture.Apply();
        return new() { Texture = texture };
    }

    [AtStart]
    static void Reset() => s_drop = s_trail = s_up = null;
}
