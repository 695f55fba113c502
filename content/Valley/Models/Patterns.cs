namespace Content.Valley;

/// <summary>Creates the textures of solid surfaces: four grey patterns, one in each channel.</summary>
static class Patterns
{
    const int Size = 256;

    /// <summary>Bark, planks, shingles and stone.</summary>
    public static Texture Common() => Paint((x, y) => new(Bark(x, y), Planks(x, y), Shingles(x, y), Stone(x, y)));

    /// <summary>The same with the bark of birches.</summary>
    public static Texture Birch() => Paint((x, y) => new(BirchBark(x, y), Planks(x, y), Shingles(x, y), Stone(x, y)), Size * 2);

    /// <summary>For man-made things, which are seen from nearer: masonry instead of bark.</summary>
    public static Texture Built() => Paint((x, y) => new(Masonry(x, y), Planks(x, y), Shingles(x, y), Grain(x, y)), Size * 2);

    static Texture Paint(Func<float, float, Vector4> surface, int size = Size)
    {
        var picture = new Picture(size, size);
        // The square converts the value, as the shader reads it in linear space.
        picture.Fill(at => surface(at.X, at.Y) * surface(at.X, at.Y));
        return picture.ToTexture(mips: true, linear: true);
    }

    static float Bark(float x, float y) => 0.72f + 0.25f * Tile(x * 6, y, 4, 3) + 0.16f * Tile(x * 4, y, 16, 4);

    static float Stone(float x, float y) => 0.82f + 0.16f * Tile(x, y, 6, 5) + 0.12f * Tile(x, y, 18, 6) + 0.07f * Tile(x, y, 60, 7);

    /// <summary>The bark of a birch, one metre around and three metres high: thin horizontal lines and dark scars.</summary>
    static float BirchBark(float x, float y)
    {
        float dash = Tile(x, y * 10, 7, 10) * 0.75f + Tile(x, y * 3, 7, 11) * 0.35f;
        float scar = Tile(x, y * 5, 4, 12) + Tile(x, y * 5, 17, 13) * 0.3f + Tile(x, y * 3, 48, 9) * 0.14f;
        float dark = MathF.Max(Steps.Smooth(0.45f, 0.58f, dash) * 0.7f, Steps.Smooth(0.54f, 0.62f, scar));
        return float.Lerp(0.85f + 0.07f * Tile(x, y * 9, 3, 14), 0.16f, dark);
    }

    static float Grain(float x, float y) => 0.87f + 0.07f * Tile(x, y, 6, 25) + 0.07f * Tile(x, y, 18, 26) + 0.06f * Tile(x, y, 60, 27);

    static float Planks(float x, float y)
    {
        float board = x * 6, within = board - MathF.Floor(board), shifted = y + LandNoise.Hash((int)board, 4, 15);
        float gap = Steps.Smooth(0.01f, 0.07f, MathF.Min(within, 1 - within));
        float fibres = 0.045f * Tile(x * 16, shifted, 4, 16) + 0.035f * Tile(x * 20, shifted, 9, 18);
        float knot = Steps.Smooth(0.8f, 0.98f, Tile(x * 3, y, 16, 19));
        return (0.88f + 0.07f * LandNoise.Hash((int)board, 3, 15) + fibres - 0.1f * knot) * (0.58f + 0.42f * gap);
    }

    /// <summary>Shingles; each row is shaded by the one above.</summary>
    static float Shingles(float x, float y)
    {
        const int rows = 12, columns = 14;
        float row = y * rows, up = row - MathF.Floor(row);
        float column = x * columns + ((int)row & 1) * 0.5f, across = column - MathF.Floor(column);
        float own = LandNoise.Hash((int)column % columns, (int)row, 17), tone = 0.8f + 0.2f * own + 0.04f * Tile(x, y, 50, 20);
        return tone * (1 - 0.42f * Steps.Smooth(0.6f + own * 0.15f, 0.95f, up))
            * (0.72f + 0.28f * Steps.Smooth(0.01f, 0.08f, MathF.Min(across, 1 - across)));
    }

    /// <summary>Three metres of flat stones in irregular rows, lighter at their upper edges.</summary>
    static float Masonry(float x, float y)
    {
        const int courses = 19;
        var (course, up, high) = Piece((y + 0.012f * Tile(x, y, 7, 21) + 0.004f * Tile(x, y, 23, 22) + 1) % 1, courses, 0);
        int stones = 7 + (int)(LandNoise.Hash(course, 1, 23) * 4);
        var (stone, along, length) = Piece((x + LandNoise.Hash(course, 2, 23) + 0.007f * Tile(x, y, 26, 24)) % 1, stones, course + 1);
        const float round = 0.014f;
        var corner = new Vector2(round - MathF.Min(along, 1 - along) * length, round - MathF.Min(up, 1 - up) * high);
        float inside = round - Vector2.Max(corner, Vector2.Zero).Length();
        float tone = 0.74f + 0.2f * LandNoise.Hash(stone, course, 24) + 0.1f * (up - 0.4f) + 0.05f
            * Tile(x, y, 40, 28) + 0.035f * Tile(x, y, 130, 29);
        return float.Lerp(0.42f, tone, Steps.Smooth(0, 0.0055f, inside));
    }

    /// <summary>
    /// Divides the range from 0 to 1 into irregular pieces. Returns the piece at a position, the position within it, and its length.
    /// </summary>
    static (int Number, float Share, float Length) Piece(float at, int count, int salt)
    {
        float Cut(int i) => (i + (i % count == 0 ? 0 : (LandNoise.Hash(i, salt, 25) - 0.5f) * 0.6f)) / count;
        int number = 0;
        while (number < count - 1 && Cut(number + 1) <= at) number++;
        float length = Cut(number + 1) - Cut(number);
        return (number, (at - Cut(number)) / length, length);
    }

    /// <summary>Returns noise from -1 to 1 that repeats without a seam.</summary>
    static float Tile(float x, float y, int period, int salt)
    {
        x *= period;
        y *= period;
        int ix = (int)x, iy = (int)y;
        float u = x - ix, v = y - iy;
        u = u * u * (3 - 2 * u);
        v = v * v * (3 - 2 * v);
        float At(int dx, int dy) => LandNoise.Hash((ix + dx) % period, (iy + dy) % period, 200 + salt) * 2 - 1;
        return float.Lerp(float.Lerp(At(0, 0), At(1, 0), u), float.Lerp(At(0, 1), At(1, 1), u), v);
    }
}
