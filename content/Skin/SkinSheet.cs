using SkiaSharp;

namespace Content;

/// <summary>Arranges all images in a texture and draws it at every scale.</summary>
static class SkinSheet
{
    const int Width = 1536;

    public static ScreenTexture Paint(string name, IReadOnlyList<SkinPiece> pieces)
    {
        int height = Arrange(pieces);
        return new(name, ScreenTexture.Scales.AsParallel().AsOrdered().Select(scale => Paint(pieces, height, scale)).ToArray());
    }

    /// <summary>
    /// Arranges the images in rows, the highest first, with gaps between them. Without gaps, the edge of one would be visible as a thin
    /// line beside its neighbour, whenever that isn't aligned with the pixels of the screen. Returns the total height.
    /// </summary>
    static int Arrange(IReadOnlyList<SkinPiece> pieces)
    {
        int x = 0, y = 0, row = 0;
        foreach (var piece in pieces.OrderByDescending(piece => piece.Height).ThenBy(piece => piece.Name, StringComparer.Ordinal))
        {
            if (x + piece.Width > Width) (x, y, row) = (0, y + row, 0);
            piece.At = (x, y);
            x += piece.Width + SkinPiece.Step;
            row = Math.Max(row, piece.Height + SkinPiece.Step);
        }
        return y + row;
    }

    static ScreenPage Paint(IReadOnlyList<SkinPiece> pieces, int height, float scale)
    {
        int pixelsWide = (int)MathF.Round(Width * scale), pixelsHigh = (int)MathF.Round(height * scale);
        var info = new SKImageInfo(pixelsWide, pixelsHigh, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        foreach (var piece in pieces)
        {
            surface.Canvas.Save();
            surface.Canvas.Scale(scale);
            surface.Canvas.Translate(piece.At.X, piece.At.Y);
            surface.Canvas.ClipRect(new(0, 0, piece.Width, piece.Height));
            piece.Paint(surface.Canvas, scale);
            surface.Canvas.Restore();
        }
        return ScreenPage.Of(scale, info.Width, info.Height, Pixels(surface, info));
    }

    /// <summary>Returns the pixels with the bottom row first, as textures need them.</summary>
    static unsafe byte[] Pixels(SKSurface surface, SKImageInfo info)
    {
        var pixels = new byte[info.BytesSize];
        fixed (byte* into = pixels)
            if (!surface.ReadPixels(info.WithAlphaType(SKAlphaType.Unpremul), (nint)into, info.RowBytes, 0, 0))
                throw new InvalidOperationException("The pixels of a surface can't be read.");
        Spread(pixels, info.Width, info.Height);
        var flipped = new byte[pixels.Length];
        for (int y = 0; y < info.Height; y++)
            pixels.AsSpan(y * info.RowBytes, info.RowBytes).CopyTo(flipped.AsSpan((info.Height - 1 - y) * info.RowBytes));
        return flipped;
    }

    /// <summary>
    /// Gives transparent pixels the colour of their neighbours. Otherwise images would have dark edges when they aren't aligned with the
    /// pixels of the screen.
    /// </summary>
    static void Spread(byte[] pixels, int width, int height)
    {
        ReadOnlySpan<int> neighbours = [-4, 4, -4 * width, 4 * width];
        var clear = new bool[width * height];
        for (int i = 0; i < clear.Length; i++) clear[i] = pixels[i * 4 + 3] == 0;
        for (int y = 1; y < height - 1; y++)
            for (int x = 1; x < width - 1; x++)
            {
                int at = (y * width + x) * 4;
                if (!clear[at / 4]) continue;
                foreach (int step in neighbours)
                    if (!clear[(at + step) / 4])
                    {
                        pixels.AsSpan(at + step, 3).CopyTo(pixels.AsSpan(at));
                        break;
                    }
            }
    }
}
