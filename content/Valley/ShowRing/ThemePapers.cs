using System.Runtime.InteropServices;
using SkiaSharp;

namespace Content.Valley;

/// <summary>
/// Draws the papers on Vessa's board, one for each theme: a pattern in two shades of one colour, light enough for text on it.
/// </summary>
static class ThemePapers
{
    const int Width = 560, Height = 760, Cell = 112;

    public static IEnumerable<(string Theme, Texture Picture)> All()
    {
        yield return ("classic", Paint(0x26415F, 0x35577B, 0x4C7098, Rosette));
        yield return ("country", Paint(0x4F6B3A, 0x66834B, 0x7E9A60, Ear));
        yield return ("western", Paint(0x7C4427, 0x98592F, 0xB4713F, Shoe));
        yield return ("sporty", Paint(0x1F6E86, 0x2F879F, 0x4AA0B6, Chevron));
        yield return ("cosy", Paint(0x8A3B35, 0xA34E44, 0xBB6758, Knit));
        yield return ("meadow", Paint(0xB65E78, 0xCA7890, 0xDD96A9, Flower));
        yield return ("festive", Paint(0xA8700F, 0xC48A22, 0xDCA640, Lantern));
        yield return ("story_midsummer", Paint(0x3B2F63, 0x514380, 0x6F5F9F, Star));
    }

    static Texture Paint(uint low, uint high, uint print, Action<SKCanvas, SKPaint> motif)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(bitmap))
        {
            using var ground = new SKPaint
            {
                Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, Height), [Ink(high), Ink(low)], SKShaderTileMode.Clamp),
            };
            canvas.DrawRect(0, 0, Width, Height, ground);
            using var ink = new SKPaint
            {
                Color = Ink(print).WithAlpha(120), IsAntialias = true, StrokeWidth = 5, StrokeCap = SKStrokeCap.Round,
                StrokeJoin = SKStrokeJoin.Round,
            };
            for (int row = -1; row * Cell * 0.86f < Height + Cell; row++)
                for (int column = -1; column * Cell < Width + Cell; column++)
                {
                    canvas.Save();
                    canvas.Translate((column + (row % 2 == 0 ? 0 : 0.5f)) * Cell + Cell / 2f, row * Cell * 0.86f + Cell / 2f);
                    canvas.RotateDegrees((row * 7 + column * 13) % 3 * 9 - 9);
                    motif(canvas, ink);
                    canvas.Restore();
                }
            using var light = new SKPaint
            {
                Shader = SKShader.CreateRadialGradient(new(Width * 0.5f, Height * 0.42f), Width * 0.75f,
                    [new(255, 250, 236, 70), new(255, 250, 236, 0)], SKShaderTileMode.Clamp),
            };
            canvas.DrawRect(0, 0, Width, Height, light);
        }
        var texture = new Texture(Width, Height, Format.Rgba8, mips: true) { Wrap = Wrap.Clamp };
        var rows = MemoryMarshal.AsBytes(bitmap.GetPixelSpan());
        var pixels = texture.Pixels();
        for (int y = 0; y < Height; y++) rows.Slice((Height - 1 - y) * Width * 4, Width * 4).CopyTo(pixels[(y * Width * 4)..]);
        return texture;
    }

    static void Rosette(SKCanvas canvas, SKPaint ink)
    {
        for (int petal = 0; petal < 12; petal++)
        {
            var (sin, cos) = MathF.SinCos(petal * MathF.Tau / 12);
            canvas.DrawCircle(sin * 17, cos * 17 - 8, 6.5f, ink);
        }
        canvas.DrawCircle(0, -8, 10, ink);
        foreach (int side in (int[])[-1, 1]) canvas.DrawLine(side * 5, 14, side * 11, 34, ink);
    }

    static void Ear(SKCanvas canvas, SKPaint ink)
    {
        canvas.DrawLine(0, -6, 0, 36, ink);
        for (int grain = 0; grain < 5; grain++)
            foreach (int side in (int[])[-1, 1])
                canvas.DrawOval(side * 8, grain * 10 - 34, 4.5f, 8, ink);
        canvas.DrawOval(0, -42, 4.5f, 9, ink);
    }

    static void Shoe(SKCanvas canvas, SKPaint ink)
    {
        ink.IsStroke = true;
        ink.StrokeWidth = 9;
        canvas.DrawArc(new(-22, -26, 22, 22), 120, 300, false, ink);
        (ink.IsStroke, ink.StrokeWidth) = (false, 5);
    }

    static void Chevron(SKCanvas canvas, SKPaint ink)
    {
        for (int line = 0; line < 3; line++)
        {
            canvas.DrawLine(-20 + line * 14, -20, -4 + line * 14, 0, ink);
            canvas.DrawLine(-4 + line * 14, 0, -20 + line * 14, 20, ink);
        }
    }

    static void Knit(SKCanvas canvas, SKPaint ink)
    {
        for (int row = -2; row <= 2; row++)
            for (int column = -2; column <= 2; column++)
            {
                if (Math.Abs(row) + Math.Abs(column) > 2) continue;
                canvas.DrawLine(column * 14 - 5, row * 14 - 6, column * 14, row * 14 + 3, ink);
                canvas.DrawLine(column * 14 + 5, row * 14 - 6, column * 14, row * 14 + 3, ink);
            }
    }

    static void Flower(SKCanvas canvas, SKPaint ink)
    {
        for (int petal = 0; petal < 6; petal++)
        {
            canvas.Save();
            canvas.RotateDegrees(petal * 60);
            canvas.DrawOval(0, -17, 7, 13, ink);
            canvas.Restore();
        }
    }

    static void Lantern(SKCanvas canvas, SKPaint ink)
    {
        canvas.DrawOval(0, 0, 20, 25, ink);
        canvas.DrawLine(-9, -31, 9, -31, ink);
        canvas.DrawLine(0, -42, 0, -32, ink);
        canvas.DrawLine(-6, 31, 6, 31, ink);
    }

    static void Star(SKCanvas canvas, SKPaint ink)
    {
        using var line = new SKPathBuilder();
        for (int point = 0; point < 10; point++)
        {
            var (sin, cos) = MathF.SinCos(point * MathF.Tau / 10);
            float far = point % 2 == 0 ? 28 : 12;
            if (point == 0) line.MoveTo(sin * far, -cos * far);
            else line.LineTo(sin * far, -cos * far);
        }
        line.Close();
        using var star = line.Detach();
        canvas.DrawPath(star, ink);
    }

    static SKColor Ink(uint colour) => new((byte)(colour >> 16), (byte)(colour >> 8), (byte)colour);
}
