namespace Content.Valley;

/// <summary>Returns where the materials are in the shared textures, so that a model needs only one or two.</summary>
static class SkinSheet
{
    public const int Tile = 256, Tiles = 4;
    const float Hem = 0.004f;

    /// <summary>Returns the position within the texture of all leaves.</summary>
    public static Vector2 Place(Skin skin, Vector2 uv)
    {
        int tile = skin - Skin.Birch;
        var corner = new Vector2(tile % Tiles, tile / Tiles) / Tiles;
        return corner + new Vector2(Hem) + Vector2.Clamp(uv, Vector2.Zero, Vector2.One) * (1f / Tiles - 2 * Hem);
    }

    /// <summary>Returns the texture channel of a pattern; plain surfaces have none.</summary>
    public static Vector4 Pattern(Skin skin) => skin switch
    {
        Skin.Bark or Skin.BirchBark or Skin.Masonry => Vector4.UnitX,
        Skin.Planks => Vector4.UnitY,
        Skin.Shingles => Vector4.UnitZ,
        Skin.Stone or Skin.Rock or Skin.Timber => Vector4.UnitW,
        Skin.Straw => Vector4.UnitW * 1.35f,
        _ => default,
    };

    /// <summary>Returns the scale of a pattern: timber and straw use that of stone, stretched in one direction.</summary>
    public static Vector2 Stretch(Skin skin) => skin switch { Skin.Timber => new(3, 0.2f), Skin.Straw => new(5, 0.7f), _ => Vector2.One };

    /// <summary>
    /// Creates the texture of all leaves with all mipmaps. Each mipmap keeps the share of opaque pixels, as trees would otherwise look
    /// thinner in the distance.
    /// </summary>
    public static Texture Leaves()
    {
        var tiles = new Picture[Tiles * Tiles];
        Parallel.For(0, tiles.Length, i => tiles[i] = LeafPictures.Paint((Skin)(i + (int)Skin.Birch)));
        var texture = new Texture(Tile * Tiles, Tile * Tiles, Format.Rgba8, mips: true) { Wrap = Wrap.Clamp };
        int level = 0;
        for (int size = Tile; size >= 1; size /= 2, level++)
        {
            Lay(tiles, size, texture.Pixels(level));
            if (size > 1) Parallel.For(0, tiles.Length, i => tiles[i] = Halve(tiles[i]));
        }
        return texture;
    }

    static void Lay(Picture[] tiles, int size, Span<byte> pixels)
    {
        for (int i = 0; i < tiles.Length; i++)
        {
            var bytes = tiles[i].ToBytes();
            for (int row = 0; row < size; row++)
                bytes.AsSpan(row * size * 4, size * 4).CopyTo(pixels[((i / Tiles * size + row) * size * Tiles * 4
                    + i % Tiles * size * 4)..]);
        }
    }

    static Picture Halve(Picture picture)
    {
        int size = picture.Width, half = size / 2;
        var smaller = new Picture(half, half);
        var (from, to) = (picture.Pixels, smaller.Pixels);
        for (int i = 0; i < to.Length; i++)
        {
            int first = i / half * 2 * size + i % half * 2;
            to[i] = (from[first] + from[first + 1] + from[first + size] + from[first + size + 1]) / 4;
        }
        float solid = from.Count(p => p.W > 0.5f) / (float)from.Length;
        if (solid is 0 or 1) return smaller;
        float threshold = to.Select(p => p.W).OrderDescending().ElementAt((int)(solid * (to.Length - 1)));
        float scale = Math.Clamp(0.5f / MathF.Max(threshold, 0.01f), 1, 2);
        for (int i = 0; i < to.Length; i++) to[i].W = MathF.Min(to[i].W * scale, 1);
        return smaller;
    }
}
