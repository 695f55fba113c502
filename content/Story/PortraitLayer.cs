namespace Content;

/// <summary>Extracts the difference between two pictures of the same head as a layer with soft edges.</summary>
static class PortraitLayer
{
    /// <summary>Smaller differences are ignored, as a share of white.</summary>
    const float Unseen = 0.010f;
    /// <summary>Larger differences count fully, as a share of white.</summary>
    const float Seen = 0.030f;
    /// <summary>The layer extends beyond the differences by so many pixels.</summary>
    const int Beyond = 4;
    /// <summary>It fades out over so many pixels.</summary>
    const int Soft = 3;

    /// <summary>Returns the layer that changes the first picture into the second one.</summary>
    public static Picture Of(Picture below, Picture above)
    {
        var (width, height) = (above.Width, above.Height);
        var differs = new float[width * height];
        for (int i = 0; i < differs.Length; i++)
        {
            var (a, b) = (below.Pixels[i], above.Pixels[i]);
            var apart = Vector4.Abs(a * a.W - b * b.W);
            differs[i] = Sdf.Ramp(Unseen, Seen, MathF.Max(MathF.Max(apart.X, apart.Y), MathF.Max(apart.Z, apart.W)));
        }
        var cover = Blurred(Spread(differs, width, height), width, height);
        var layer = new Picture(width, height);
        for (int i = 0; i < cover.Length; i++) layer.Pixels[i] = above.Pixels[i] with { W = above.Pixels[i].W * cover[i] };
        return layer;
    }

    static float[] Spread(float[] from, int width, int height) =>
        Along(Along(from, width, height, 1, 0, Beyond, MathF.Max), width, height, 0, 1, Beyond, MathF.Max);

    static float[] Blurred(float[] from, int width, int height)
    {
        float[] blurred = Along(Along(from, width, height, 1, 0, Soft, static (a, b) => a + b), width, height, 0, 1, Soft,
            static (a, b) => a + b);
        const int count = (2 * Soft + 1) * (2 * Soft + 1);
        return Array.ConvertAll(blurred, sum => sum / count);
    }

    static float[] Along(float[] from, int width, int height, int dx, int dy, int reach, Func<float, float, float> join)
    {
        var to = new float[from.Length];
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                float all = from[y * width + x];
                for (int step = 1; step <= reach; step++)
                {
                    int far = y + dy * step < height && x + dx * step < width ? (y + dy * step) * width + x + dx * step : y * width + x;
                    int near = y - dy * step >= 0 && x - dx * step >= 0 ? (y - dy * step) * width + x - dx * step : y * width + x;
                    all = join(join(all, from[far]), from[near]);
                }
                to[y * width + x] = all;
            }
        return to;
    }
}
