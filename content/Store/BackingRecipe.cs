using System.Runtime.InteropServices;
using SkiaSharp;

namespace Content;

/// <summary>Bakes the backgrounds of offers: landscapes for horses, patterns for clothes and tack. Cards show a part of each.</summary>
sealed class BackingRecipe() : ARecipe("offers")
{
    const int Width = Backdrops.Width, Height = Backdrops.Height, Tile = 60;

    /// <summary>The colours of wall and pattern, and the pattern's motif in a square of size 1.</summary>
    static readonly Dictionary<string, (uint Wall, uint Print, Action<SKPathBuilder> Motif)> s_prints = new()
    {
        ["ribbons"] = (0xE9C7C0, 0xC98A86, static path => Ribbon(path)),
        ["roses"] = (0xE8DCC2, 0xC08A7C, static path => Flower(path, 5, 0.30f)),
        ["gingham"] = (0xC9DCE3, 0x8FB3C2, static path => path.AddRect(new(0, 0, 0.5f, 1))),
        ["lanterns"] = (0xD9CFE6, 0xA596C2, static path => path.AddOval(new(0.34f, 0.28f, 0.66f, 0.72f))),
        ["boards"] = (0xC89F72, 0xA67C50, static path => path.AddRect(new(0, 0, 0.05f, 1))),
        ["horseshoes"] = (0xD8CDA8, 0xA9965F, static path => Horseshoe(path)),
        ["argyle"] = (0xB7C9A6, 0x86A077, static path =>
            path.AddPoly([new(0.5f, 0), new(0.9f, 0.5f), new(0.5f, 1), new(0.1f, 0.5f)], true)),
        ["clover"] = (0xBFD3C4, 0x7FA58E, static path => Flower(path, 4, 0.26f)),
        [OfferLooks.Welcome] = (0xF0D9A2, 0xD9A95A, static path => Flower(path, 8, 0.20f)),
    };

    public override void Bake(BundleWriter into)
    {
        foreach (var (name, picture) in Backdrops.All())
            if (OfferLooks.Horses.Contains(name)) Add(into, name, picture);
        foreach (var (name, (wall, print, motif)) in s_prints) Add(into, name, Paint(wall, print, motif));
    }

    static void Add(BundleWriter into, string name, Texture picture)
    {
        picture.Name = OfferLooks.WallOf(name);
        into.Add(picture.Name, picture);
        // The middle part, as wide as a card.
        const int wide = Height * 5 / 4;
        into.Add(OfferLooks.PaperOf(name), new Sprite { Texture = picture, Area = new((Width - wide) / 2, 0, wide, Height) });
    }

    static Texture Paint(uint wall, uint print, Action<SKPathBuilder> motif)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(bitmap)) Paint(canvas, Ink(wall), Ink(print), motif);
        var texture = new Texture(Width, Height, Format.Rgba8, mips: true) { Wrap = Wrap.Clamp };
        var rows = MemoryMarshal.AsBytes(bitmap.GetPixelSpan());
        var pixels = texture.Pixels();
        for (int y = 0; y < Height; y++) rows.Slice((Height - 1 - y) * Width * 4, Width * 4).CopyTo(pixels[(y * Width * 4)..]);
        return texture;
    }

    /// <summary>Draws the pattern with every second row shifted. The middle is lighter, and the pattern fades towards the bottom.</summary>
    static void Paint(SKCanvas canvas, SKColor wall, SKColor print, Action<SKPathBuilder> motif)
    {
        canvas.Clear(wall);
        using var builder = new SKPathBuilder();
        motif(builder);
        using var shape = builder.Detach();
        using var ink = new SKPaint { Color = print.Fade(0.42f), IsAntialias = true };
        for (int row = -1; row * Tile < Height * 0.72f; row++)
            for (int column = -1; column * Tile < Width + Tile; column++)
            {
                canvas.Save();
                canvas.Translate((column + (row & 1) * 0.5f) * Tile, row * Tile);
                canvas.Scale(Tile);
                canvas.DrawPath(shape, ink);
                canvas.Restore();
            }
        Shade(canvas, SKShader.CreateRadialGradient(new(Width / 2, Height * 0.42f), Width * 0.62f,
            [Ink(0xFFFBEF).Fade(0.5f), Ink(0xFFFBEF).Fade(0), Ink(0x4A3526).Fade(0.28f)], [0, 0.5f, 1], SKShaderTileMode.Clamp));
        Shade(canvas, SKShader.CreateLinearGradient(new(0, Height * 0.52f), new(0, Height),
            [wall.Lit(-0.1f).Fade(0), wall.Lit(-0.1f), wall.Lit(-0.3f)], [0, 0.35f, 1], SKShaderTileMode.Clamp));
    }

    static void Shade(SKCanvas canvas, SKShader shader)
    {
        using (shader)
        using (var paint = new SKPaint { Shader = shader }) canvas.DrawRect(0, 0, Width, Height, paint);
    }

    static void Flower(SKPathBuilder path, int petals, float size)
    {
        for (int i = 0; i < petals; i++)
        {
            var (y, x) = MathF.SinCos(MathF.Tau * i / petals);
            path.AddCircle(0.5f + x * size * 0.7f, 0.5f + y * size * 0.7f, size * 0.5f);
        }
    }

    static void Horseshoe(SKPathBuilder path)
    {
        path.AddArc(new(0.22f, 0.16f, 0.78f, 0.84f), 120, 300);
        path.AddArc(new(0.36f, 0.32f, 0.64f, 0.74f), 60, -300);
    }

    static void Ribbon(SKPathBuilder path)
    {
        path.AddPoly([new(0.5f, 0.5f), new(0.14f, 0.3f), new(0.14f, 0.7f)], true);
        path.AddPoly([new(0.5f, 0.5f), new(0.86f, 0.3f), new(0.86f, 0.7f)], true);
        path.AddCircle(0.5f, 0.5f, 0.09f);
    }

    static SKColor Ink(uint colour) => new((byte)(colour >> 16), (byte)(colour >> 8), (byte)colour);
}
