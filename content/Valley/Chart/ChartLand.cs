namespace Content.Valley;

/// <summary>Paints the land of the map like a watercolour, and calculates the distances to shores and trails.</summary>
static class ChartLand
{
    const int WashSize = 1024, LineSize = 2048;

    /// <summary>The colours in sRGB, in the order of Ground.</summary>
    static readonly Vector3[] s_washes =
    [
        new(0.730f, 0.765f, 0.520f), new(0.835f, 0.780f, 0.560f), new(0.560f, 0.660f, 0.470f), new(0.850f, 0.765f, 0.600f),
        new(0.925f, 0.860f, 0.700f), new(0.745f, 0.715f, 0.660f), new(0.820f, 0.775f, 0.680f), new(0.800f, 0.745f, 0.670f),
    ];

    static readonly Vector3 s_paper = new(0.955f, 0.915f, 0.825f), s_shade = new(0.450f, 0.440f, 0.475f);

    /// <summary>The light comes from the upper left, as is usual on maps.</summary>
    static readonly Vector3 s_light = Vector3.Normalize(new(-0.55f, 0.62f, 0.55f));

    public static Texture Washes(PlacedThings crowd)
    {
        var land = crowd.Land;
        var picture = new Picture(WashSize, WashSize);
        picture.Fill(at => new(Wash(land, ToLand(at)), 1));
        var texture = picture.ToTexture();
        texture.Wrap = Wrap.Clamp;
        return texture;
    }

    /// <summary>Creates a texture with the distances to a line, from 0 to 1.</summary>
    public static Texture Distances(Func<float, float, float> distance)
    {
        var texture = new Texture(LineSize, LineSize, Format.R8, mips: true, linear: true) { Wrap = Wrap.Clamp };
        // Creates the texture's memory here, as this must not happen on several threads.
        texture.Pixels().Clear();
        Parallel.For(0, LineSize, row =>
        {
            var pixels = texture.Pixels().Slice(row * LineSize, LineSize);
            for (int column = 0; column < LineSize; column++)
            {
                var (x, z) = ToLand(new Vector2(column + 0.5f, row + 0.5f) / LineSize);
                // Makes the line slightly irregular, as if drawn by hand.
                float hand = LandNoise.Smooth(x / 9, z / 9, 401) * 0.014f;
                pixels[column] = (byte)Math.Clamp((distance(x, z) + hand) * 255 + 0.5f, 0, 255);
            }
        });
        return texture;
    }

    /// <summary>Returns the mixed colour of all kinds of ground at a position.</summary>
    public static Vector3 WashOf(Land land, float x, float z)
    {
        var colour = Vector3.Zero;
        for (int kind = 0; kind < Land.Layers; kind++) colour += s_washes[kind] * land.WeightAt((Ground)kind, x, z);
        return colour;
    }

    static Vector3 Wash(Land land, (float X, float Z) at)
    {
        var (x, z) = at;
        // Makes the borders of the colours irregular, as in a watercolour.
        float runX = x + LandNoise.Fbm(x / 22, z / 22, 3, 402) * 7, runZ = z + LandNoise.Fbm(x / 22, z / 22, 3, 403) * 7;
        var colour = Vector3.Zero;
        // Trails are drawn as separate lines.
        bool isTrail = land.TrailDistance(x, z) < 5;
        float all = 0;
        for (int i = -1; i <= 1; i++)
            for (int j = -1; j <= 1; j++)
                for (int kind = 0; kind < Land.Layers; kind++)
                {
                    float weight = land.WeightAt((Ground)kind, runX + i * 2.5f, runZ + j * 2.5f);
                    if (kind == (int)Ground.Dirt && isTrail) weight *= 0.02f;
                    colour += s_washes[kind] * weight;
                    all += weight;
                }
        colour /= MathF.Max(all, 0.001f);
        float pigment = LandNoise.Fbm(x / 60, z / 60, 4, 404), grain = LandNoise.Fbm(x / 4.2f, z / 4.2f, 2, 405);
        colour *= 1 + pigment * 0.11f + grain * 0.05f;
        colour = Vector3.Lerp(colour, colour * s_shade * 1.55f, Shade(land, x, z));
        float far = MathF.Max(MathF.Abs(x), MathF.Abs(z)) + LandNoise.Fbm(x / 90, z / 90, 3, 406) * 90;
        return Vector3.Lerp(colour, s_paper * (1 + grain * 0.03f), Steps.Smooth(690, 900, far));
    }

    /// <summary>Returns the shade of slopes that face away from the light, from two levels of detail.</summary>
    static float Shade(Land land, float x, float z)
    {
        float soft = Vector3.Dot(land.NormalAt(x, z, 9), s_light) - s_light.Y,
            near = Vector3.Dot(land.NormalAt(x, z, 3), s_light) - s_light.Y;
        float dark = MathF.Max(0, -soft) * 1.5f + MathF.Max(0, -near) * 0.6f, light = MathF.Max(0, soft) * 0.5f;
        return Math.Clamp(dark - light, -0.16f, 0.62f);
    }

    static (float X, float Z) ToLand(Vector2 share) => ((share.X * 2 - 1) * PaintedMap.Half, (share.Y * 2 - 1) * PaintedMap.Half);
}
