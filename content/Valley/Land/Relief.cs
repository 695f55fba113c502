namespace Content.Valley;

/// <summary>The hills before anything is built on them: defined by hand and eroded by simulated rain on a grid of eight metres.</summary>
sealed class Relief
{
    const int Size = 256, RoundsOfRain = 50;
    const float Cell = 8, Half = Size * Cell / 2;

    readonly float[] m_height = new float[Size * Size];

    public Relief()
    {
        var outlet = new bool[Size * Size];
        var uplift = new float[Size * Size];
        Parallel.For(0, Size, row =>
        {
            for (int column = 0; column < Size; column++)
            {
                int i = row * Size + column;
                var place = new Vector2(column * Cell - Half, row * Cell - Half);
                var (river, point) = Plan.River.Nearest(place);
                float lake = Plan.Lake.Min(part => part.Outside(place.X, place.Y));
                outlet[i] = river < Cell || lake < 0;
                float level = lake < river ? float.Lerp(Plan.LakeLevel, point.Z, Steps.Smooth(0, 200, lake)) : point.Z;
                if (!outlet[i]) uplift[i] = Rise(place, MathF.Min(river, lake)) / RoundsOfRain;
                m_height[i] = level + uplift[i] * RoundsOfRain * 0.5f;
            }
        });
        Erosion.Carve(m_height, uplift, outlet, Size, RoundsOfRain, 0.016f, 0.06f);
    }

    static float Rise(Vector2 place, float fromWater)
    {
        float hills = 0;
        foreach (var hill in Plan.Hills)
        {
            float d = Vector2.Distance(place, new(hill.X, hill.Z)) / hill.Radius;
            hills += hill.Height * MathF.Exp(-d * d * 2.2f);
        }
        float rim = Steps.Smooth(430, 950, place.Length()) * 130;
        // Lower hills beyond the lake, so that the sky is reflected in it.
        rim *= 1 - 0.72f * Steps.Smooth(520, 120, Vector2.Distance(place, new(-800, -400)));
        float rough = LandNoise.Fbm(place.X / 190, place.Y / 190, 5, 1);
        float meadow = 1.4f + fromWater * 0.022f + LandNoise.Fbm(place.X / 120, place.Y / 120, 3, 9) * Steps.Smooth(10, 90, fromWater) * 5;
        return MathF.Max(meadow + (hills + rim) * Steps.Smooth(15, 170, fromWater) * (1 + rough * 0.9f), 0.8f);
    }

    /// <summary>Returns the height at a position, interpolated smoothly.</summary>
    public float At(float x, float z)
    {
        // Distorts the position, as otherwise the directions of the grid would be visible in the valleys.
        (x, z) = (x + LandNoise.Fbm(x / 95, z / 95, 3, 20) * 30, z + LandNoise.Fbm(x / 95, z / 95, 3, 24) * 30);
        float gx = Math.Clamp((x + Half) / Cell, 1, Size - 2.01f), gz = Math.Clamp((z + Half) / Cell, 1, Size - 2.01f);
        int ix = (int)gx, iz = (int)gz;
        Vector4 wx = Spline(gx - ix), wz = Spline(gz - iz);
        float sum = 0;
        for (int k = 0; k < 4; k++)
        {
            int row = Math.Clamp(iz + k - 1, 0, Size - 1) * Size;
            sum += wz[k] * (wx.X * m_height[row + ix - 1] + wx.Y * m_height[row + ix] + wx.Z * m_height[row + ix + 1]
                + wx.W * m_height[row + Math.Min(ix + 2, Size - 1)]);
        }
        return sum;
    }

    static Vector4 Spline(float t)
    {
        float s = 1 - t;
        return new Vector4(s * s * s, 3 * t * t * t - 6 * t * t + 4, 3 * s * s * s - 6 * s * s + 4, t * t * t) / 6;
    }
}
