namespace Content;

/// <summary>Random numbers that depend only on the position, and are always the same.</summary>
static class Noise
{
    /// <summary>Returns a number from 0 to 1 for each cell.</summary>
    public static float Random(int x, int y = 0, int z = 0)
    {
        uint h = (uint)x * 0x8DA6B343u ^ (uint)y * 0xD8163841u ^ (uint)z * 0xCB1AB31Fu;
        h = (h ^ h >> 15) * 0x2C1B3C6Du;
        h = (h ^ h >> 12) * 0x297A2D39u;
        return ((h ^ h >> 15) >> 8) / 16777216f;
    }

    /// <summary>Returns smooth noise from 0 to 1 with details of size 1.</summary>
    public static float Smooth(Vector3 p)
    {
        int x = (int)MathF.Floor(p.X), y = (int)MathF.Floor(p.Y), z = (int)MathF.Floor(p.Z);
        Vector3 t = p - new Vector3(x, y, z);
        t = t * t * (new Vector3(3) - 2 * t);
        float Row(int dy, int dz) => float.Lerp(Random(x, y + dy, z + dz), Random(x + 1, y + dy, z + dz), t.X);
        return float.Lerp(float.Lerp(Row(0, 0), Row(1, 0), t.Y), float.Lerp(Row(0, 1), Row(1, 1), t.Y), t.Z);
    }

    /// <summary>Returns noise with details of several sizes, from about 0 to 1.</summary>
    public static float Cloud(Vector3 p, int octaves)
    {
        float sum = 0, weight = 0.5f, all = 0;
        for (int i = 0; i < octaves; i++, weight /= 2)
        {
            sum += weight * Smooth(p);
            all += weight;
            p = new Vector3(p.Y + 17.3f, p.Z + 5.1f, p.X + 9.7f) * 2.03f;
        }
        return sum / all;
    }

    /// <summary>
    /// Returns the distances to the nearest and second nearest of random points (one per cell), and a random number for the nearest.
    /// </summary>
    public static (float Near, float Next, float Id) Cells(Vector3 p)
    {
        int x = (int)MathF.Floor(p.X), y = (int)MathF.Floor(p.Y), z = (int)MathF.Floor(p.Z);
        float near = 9, next = 9, id = 0;
        for (int i = x - 1; i <= x + 1; i++)
            for (int j = y - 1; j <= y + 1; j++)
                for (int k = z - 1; k <= z + 1; k++)
                {
                    var point = new Vector3(i + Random(i, j, k), j + Random(i + 71, j, k), k + Random(i, j + 71, k));
                    float d = (p - point).Length();
                    if (d < near) (next, near, id) = (near, d, Random(i, j, k + 71));
                    else if (d < next) next = d;
                }
        return (near, next, id);
    }
}
