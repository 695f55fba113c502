namespace Game;

/// <summary>Plain shapes with soft edges, that can be stretched.</summary>
static class Shapes
{
    const int Finer = 2;

    static readonly Dictionary<(int, int), Sprite> s_made = [];

    public static Sprite Rounded(int radius) => Ring(radius, radius * 2);

    /// <summary>The line runs along the inside.</summary>
    public static Sprite Ring(int radius, int line)
    {
        if (s_made.TryGetValue((radius, line), out var known)) return known;
        int corner = radius * Finer, side = corner * 2 + 2;
        var texture = new Texture(side, side, linear: true) { Name = $"Ring {radius} {line}", Wrap = Wrap.Clamp };
        var pixels = texture.Pixels();
        for (int y = 0; y < side; y++)
            for (int x = 0; x < side; x++)
            {
                var fromCorner = new Vector2(Beyond(x, corner, side), Beyond(y, corner, side));
                float inside = corner - fromCorner.Length();
                float alpha = Math.Clamp(inside + 0.5f, 0, 1) * Math.Clamp(line * Finer - inside + 0.5f, 0, 1);
                pixels.Slice((y * side + x) * 4, 3).Fill(255);
                pixels[(y * side + x) * 4 + 3] = (byte)(alpha * 255);
            }
        texture.Apply();
        return s_made[(radius, line)] = new() { Texture = texture, Border = corner, PixelsPerUnit = Finer };
    }

    static float Beyond(int at, int corner, int side) => Math.Max(Math.Max(corner - at - 0.5f, at + 0.5f - (side - corner)), 0);
}
