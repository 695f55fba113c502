namespace Content.Valley;

/// <summary>Grain for solid surfaces: four grey patterns, one in each channel of a texture.</summary>
static class Patterns
{
    const int Size = 256;

    /// <summary>Bark, planks, shingles and stone.</summary>
    public static Texture Common() => Paint((x, y) => new(Bark(x, y), Planks(x, y), Shingles(x, y), Stone(x, y)));

    /// <summary>The same with the bark of birches.</summary>
    public static Texture Birch() => Paint((x, y) => new(BirchBark(x, y), Planks(x, y), Shingles(x, y), Stone(x, y)));

    static Texture Paint(Func<float, float, Vector4> surface)
    {
        var picture = new Picture(Size, Size);
        // Numbers to calculate with, not colours to look at.
        picture.Fill(at => surface(at.X, at.Y) * surface(at.X, at.Y));
        return picture.ToTexture(mips: true, linear: true);
    }

    static float Bark(float x, float y) => 0.72f + 0.25f * Tile(x * 3, y * 0.5f, 8, 3) + 0.16f * Tile(x * 4, y, 16, 4);

    static float Stone(float x, float y) => 0.82f + 0.16f * Tile(x, y, 6, 5) + 0.12f * Tile(x, y, 18, 6) + 0.07f * Tile(x, y, 60, 7);

    static float BirchBark(float x, float y)
    {
        float dash = Tile(x, y * 4, 8, 10) * 0.7f + Tile(x, y * 3, 24, 11) * 0.5f, scar = Tile(x, y, 5, 12) + Tile(x, y, 14, 13) * 0.4f;
        float dark = MathF.Max(Steps.Smooth(0.5f, 0.72f, dash), Steps.Smooth(0.62f, 0.85f, scar));
        return float.Lerp(0.95f + 0.05f * Tile(x, y, 20, 14), 0.17f, dark * 0.92f);
    }

    static float Planks(float x, float y)
    {
        float board = x * 6, within = board - MathF.Floor(board);
        float gap = Steps.Smooth(0.04f, 0.09f, MathF.Min(within, 1 - within));
        float tone = 0.86f + 0.14f * Ripple.Hash((int)board, 3, 15) + 0.1f * Tile(x * 4, y * 0.25f, 32, 16);
        return tone * (0.45f + 0.55f * gap);
    }

    static float Shingles(float x, float y)
    {
        float row = y * 8, down = row - MathF.Floor(row);
        float column = x * 10 + ((int)row & 1) * 0.5f, across = column - MathF.Floor(column);
        float tone = 0.75f + 0.25f * Ripple.Hash((int)column % 10, (int)row, 17);
        return tone * (0.6f + 0.4f * Steps.Smooth(0, 0.25f, down)) * (0.75f + 0.25f * Steps.Smooth(0.02f, 0.08f,
            MathF.Min(across, 1 - across)));
    }

    /// <summary>Noise from -1 to 1 that repeats without a seam.</summary>
    static float Tile(float x, float y, int period, int salt)
    {
        x *= period;
        y *= period;
        int ix = (int)x, iy = (int)y;
        float u = x - ix, v = y - iy;
        u = u * u * (3 - 2 * u);
        v = v * v * (3 - 2 * v);
        float At(int dx, int dy) => Ripple.Hash((ix + dx) % period, (iy + dy) % period, 200 + salt) * 2 - 1;
        return float.Lerp(float.Lerp(At(0, 0), At(1, 0), u), float.Lerp(At(0, 1), At(1, 1), u), v);
    }
}
