/// <summary>Textures for particles of hooves; white, so that they can take any colour.</summary>
static class HoofSprites
{
    static readonly NameId s_soft = "_Soft";

    static Material? s_puff, s_clod, s_drop, s_spray, s_ring, s_glint, s_glow, s_heart;

    /// <summary>Becomes transparent towards the ground, which would otherwise cut it off in a straight line.</summary>
    public static Material Puff => s_puff ??= Paint(32, static (at, away) =>
        Edge(1 - away - 0.3f * away * Lumps(at * 4), 0.75f) * (0.8f + 0.2f * Lumps(at * 7)), soft: 0.3f);
    public static Material Clod =>
        s_clod ??= Paint(16, static (at, _) => Edge(0.7f + 0.3f * Lumps(at * 3.5f) - (at * new Vector2(1, 1.4f)).Length(), 0.15f));
    public static Material Drop => s_drop ??= Paint(16, static (_, away) => Edge(1 - away, 0.5f));

    /// <summary>Solid in the middle, with a ragged edge.</summary>
    public static Material Spray => s_spray ??= Paint(64, static (at, away) =>
        Edge(1 - away, 0.3f) * (0.75f * Edge(0.5f * Lumps(at * 23) + 0.35f * Lumps(at * 9) + 0.35f - away * 0.75f, 0.3f)
            + 0.25f * Edge(1 - away, 1)));

    public static Material Ring => s_ring ??= Paint(64, static (at, away) =>
        (Edge(0.07f - MathF.Abs(away - 0.9f), 0.07f) + 0.55f * Edge(0.06f - MathF.Abs(away - 0.68f), 0.06f))
            * (0.7f + 0.3f * Lumps(at * 4)));

    /// <summary>A bright point with four rays.</summary>
    public static Material Glint => s_glint ??= Paint(32, static (at, away) => MathF.Max(Edge(0.35f - away, 0.35f),
        Edge(1 - away, 1) * MathF.Max(Edge(0.10f - MathF.Abs(at.X), 0.10f), Edge(0.10f - MathF.Abs(at.Y), 0.10f))));

    /// <summary>Very soft, so that many of them merge.</summary>
    public static Material Glow => s_glow ??= Paint(32, static (_, away) => Edge(1 - away, 1) * Edge(1 - away, 0.8f));

    public static Material Heart => s_heart ??= Paint(48, static (at, _) =>
    {
        var p = new Vector2(MathF.Abs(at.X) * 1.15f, at.Y * 1.15f + 0.1f - MathF.Abs(at.X) * 0.62f);
        return Edge(0.78f - p.Length(), 0.1f);
    });

    static float Edge(float inside, float width)
    {
        float share = Math.Clamp(inside / width, 0, 1);
        return share * share * (3 - 2 * share);
    }

    /// <summary>A simple noise function with values from -1 to 1.</summary>
    static float Lumps(Vector2 at) =>
        MathF.Sin(at.X + 1.7f * MathF.Sin(at.Y * 0.63f + 1)) * MathF.Sin(at.Y + 1.9f * MathF.Sin(at.X * 0.71f + 2));

    static Material Paint(int side, Func<Vector2, float, float> solid, float soft = 0)
    {
        var texture = new Texture(side, side, mips: true) { Name = "Hoof sprite", Wrap = Wrap.Clamp };
        var pixels = texture.Pixels();
        pixels.Fill(255);
        for (int i = 0; i < side * side; i++)
        {
            var at = new Vector2(i % side + 0.5f, i / side + 0.5f) / side * 2 - Vector2.One;
            pixels[i * 4 + 3] = (byte)(Math.Clamp(solid(at, at.Length()), 0, 1) * 255);
        }
        texture.Apply();
        // Drawn after the water, because the render queue has precedence over the distance.
        return new("Particle") { MainTexture = texture, Queue = 3010, [s_soft] = soft };
    }

    [AtStart]
    static void Reset() => s_puff = s_clod = s_drop = s_spray = s_ring = s_glint = s_glow = s_heart = null;
}
