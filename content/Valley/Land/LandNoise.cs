namespace Content.Valley;

/// <summary>Noise that is the same on every computer and in every run.</summary>
static class LandNoise
{
    const int Seed = 11;

    static readonly (float X, float Z)[] s_directions =
        [.. Enumerable.Range(0, 256).Select(i => (MathF.Cos(MathF.Tau * i / 256), MathF.Sin(MathF.Tau * i / 256)))];

    /// <summary>Returns a random number from 0 to 1 for each square, which never changes.</summary>
    public static float Hash(int x, int z, int salt = 0)
    {
        unchecked
        {
            uint h = (uint)(x * 374761393 + z * 668265263 + (salt + Seed * 131) * 2147483629);
            h = (h ^ (h >> 15)) * 2246822519u;
            h = (h ^ (h >> 13)) * 3266489917u;
            return ((h ^ (h >> 16)) >> 8) * (1f / 16777216f);
        }
    }

    /// <summary>Returns gradient noise from about -1 to 1 with details of size 1.</summary>
    public static float Smooth(float x, float z, int salt = 0)
    {
        int ix = (int)MathF.Floor(x), iz = (int)MathF.Floor(z);
        float fx = x - ix, fz = z - iz;
        float u = fx * fx * fx * (fx * (fx * 6 - 15) + 10), v = fz * fz * fz * (fz * (fz * 6 - 15) + 10);
        float a = Slope(ix, iz, fx, fz, salt), b = Slope(ix + 1, iz, fx - 1, fz, salt);
        float c = Slope(ix, iz + 1, fx, fz - 1, salt), d = Slope(ix + 1, iz + 1, fx - 1, fz - 1, salt);
        return (a + (b - a) * u + (c - a) * v + (a - b - c + d) * u * v) * 1.5f;
    }

    /// <summary>Returns the sum of several layers of noise with increasingly fine details.</summary>
    public static float Fbm(float x, float z, int octaves, int salt = 0)
    {
        float sum = 0, amplitude = 0.5f;
        for (int i = 0; i < octaves; i++, amplitude *= 0.5f)
        {
            sum += Smooth(x, z, salt + i) * amplitude;
            // Each layer is rotated to hide the grid.
            (x, z) = (1.62f * x - 1.18f * z + 3.1f, 1.18f * x + 1.62f * z - 7.7f);
        }
        return sum;
    }

    static float Slope(int ix, int iz, float fx, float fz, int salt)
    {
        var (x, z) = s_directions[(int)(Hash(ix, iz, salt) * 256)];
        return x * fx + z * fz;
    }
}
