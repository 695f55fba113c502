using System.Runtime.InteropServices;
using SkiaSharp;

namespace Content;

/// <summary>A picture that is drawn on the CPU. Colours are in sRGB from 0 to 1; row 0 is at the bottom.</summary>
sealed class Picture(int width, int height)
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public Vector4[] Pixels { get; } = new Vector4[width * height];

    /// <summary>Converts a texture with four bytes per pixel.</summary>
    public static Picture Of(Texture texture)
    {
        var picture = new Picture(texture.Width, texture.Height);
        var bytes = texture.Pixels();
        for (int i = 0; i < picture.Pixels.Length; i++)
            picture.Pixels[i] = new Vector4(bytes[i * 4], bytes[i * 4 + 1], bytes[i * 4 + 2], bytes[i * 4 + 3]) / byte.MaxValue;
        return picture;
    }

    /// <summary>Returns a smaller version, in which each pixel is the average of the area that it covers.</summary>
    public Picture Smaller(int width, int height)
    {
        var small = new Picture(width, height);
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
            {
                float left = x * Width / (float)width, right = (x + 1) * Width / (float)width, low = y * Height / (float)height,
                    high = (y + 1) * Height / (float)height;
                var (sum, all) = (Vector4.Zero, 0f);
                for (int row = (int)low; row < high && row < Height; row++)
                    for (int column = (int)left; column < right && column < Width; column++)
                    {
                        float share = (MathF.Min(right, column + 1) - MathF.Max(left, column))
                            * (MathF.Min(high, row + 1) - MathF.Max(low, row));
                        sum += Pixels[row * Width + column] * share;
                        all += share;
                    }
                small.Pixels[y * width + x] = sum / all;
            }
        });
        return small;
    }

    public Picture Cut(RectInt area)
    {
        var cut = new Picture(area.Width, area.Height);
        for (int y = 0; y < area.Height; y++) Array.Copy(Pixels, (area.Y + y) * Width + area.X, cut.Pixels, y * area.Width, area.Width);
        return cut;
    }

    public void Fill(Vector4 colour) => Array.Fill(Pixels, colour);

    /// <summary>Fills every pixel, using all cores. Positions are from 0 to 1, beginning at the lower left corner.</summary>
    public void Fill(Func<Vector2, Vector4> surface) => Parallel.For(0, Height, y =>
    {
        for (int x = 0; x < Width; x++) Pixels[y * Width + x] = surface(PlaceOf(x, y));
    });

    Vector2 PlaceOf(int x, int y) => new Vector2(x + 0.5f, y + 0.5f) / new Vector2(Width, Height);

    /// <summary>Draws over the existing pixels within a radius. The W component of the ink is its opacity.</summary>
    public void Stamp(Vector2 centre, float reach, Func<Vector2, Vector4> ink)
    {
        int x0 = Math.Max((int)((centre.X - reach) * Width), 0), x1 = Math.Min((int)((centre.X + reach) * Width) + 1, Width - 1);
        int y0 = Math.Max((int)((centre.Y - reach) * Height), 0), y1 = Math.Min((int)((centre.Y + reach) * Height) + 1, Height - 1);
        for (int y = y0; y <= y1; y++)
            for (int x = x0; x <= x1; x++)
            {
                var drop = ink(PlaceOf(x, y));
                float cover = Math.Clamp(drop.W, 0, 1);
                if (cover == 0) continue;
                ref var pixel = ref Pixels[y * Width + x];
                float alpha = cover + pixel.W * (1 - cover);
                pixel = new((drop.AsVector3() * cover + pixel.AsVector3() * (pixel.W * (1 - cover))) / alpha, alpha);
            }
    }

    /// <summary>Returns four bytes per pixel: red, green, blue, opacity.</summary>
    public byte[] ToBytes()
    {
        var bytes = new byte[Pixels.Length * 4];
        for (int i = 0; i < bytes.Length; i++) bytes[i] = (byte)(Math.Clamp(Pixels[i / 4][i % 4], 0, 1) * 255 + 0.5f);
        return bytes;
    }

    public Texture ToTexture(bool mips = true, bool linear = false)
    {
        var texture = new Texture(Width, Height, Format.Rgba8, mips, linear);
        ToBytes().CopyTo(texture.Pixels());
        return texture;
    }

    public void SavePng(string path) => SavePng(path, Width, Height, ToBytes());

    /// <summary>Saves pixels (four bytes each, the bottom row first) as a file for inspection.</summary>
    public static void SavePng(string path, int width, int height, ReadOnlySpan<byte> pixels)
    {
        using var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var rows = MemoryMarshal.AsBytes(bitmap.GetPixelSpan());
        for (int y = 0; y < height; y++) pixels.Slice(y * width * 4, width * 4).CopyTo(rows[((height - 1 - y) * width * 4)..]);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
    }
}
