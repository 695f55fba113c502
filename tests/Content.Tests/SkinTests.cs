using SkiaSharp;

namespace Content.Tests;

/// <summary>Finds faults that are easily missed after a change of a colour or a surface.</summary>
public class SkinTests
{
    const double Readable = 4.5;

    [Theory]
    [InlineData("milk", "ink inkSoft leather good")]
    [InlineData("paper", "ink inkSoft leather brassDark good warning bad common uncommon rare epic legendary")]
    [InlineData("linen", "ink inkSoft bad")]
    [InlineData("oat", "ink inkSoft leather")]
    [InlineData("brassLight", "ink")]
    [InlineData("walnut", "cream creamSoft")]
    [InlineData("bark", "cream")]
    [InlineData("cream", "leather leatherLight lake good warning bad common uncommon rare epic legendary")]
    public void Text_is_readable_on_its_background(string ground, string inks)
    {
        foreach (string ink in inks.Split(' '))
        {
            double a = Luminance(Palette.Get(ground)), b = Luminance(Palette.Get(ink));
            double contrast = (Math.Max(a, b) + 0.05) / (Math.Min(a, b) + 0.05);
            Assert.True(contrast >= Readable, $"{ink} on {ground} has a contrast of {contrast:0.00}");
        }
    }

    /// <summary>A stretched surface must look as if it had been drawn in that size.</summary>
    [Fact]
    public void Stretched_surfaces_look_like_drawn_ones()
    {
        var place = new SKRect(60, 60, 400, 240);
        foreach (var look in SurfaceLook.All)
            foreach (string state in look.IsPressed ? (string[])["", "hover", "pressed"] : [""])
            {
                // Tabs continue below their visible part.
                if (look.IsOpenBelow) continue;
                var piece = SkinRecipe.Surface("", look, state);
                var painted = Pixels(460, 300, canvas => new SurfacePainter(canvas, 1).Paint(place, look, state));
                using var small = SKImage.FromBitmap(Bitmap(piece.Width, piece.Height, canvas => piece.Paint(canvas, 1)));
                int edge = (int)MathF.Ceiling(piece.Border.Left) + piece.Bleed;
                var middle = new SKRectI(edge, edge, piece.Width - edge, piece.Height - edge);
                var around = SKRect.Inflate(place, piece.Bleed, piece.Bleed);
                var stretched = Pixels(460, 300, canvas => canvas.DrawImageNinePatch(small, middle, around, SKFilterMode.Linear));
                int worst = painted.Zip(stretched, Difference).Max();
                Assert.True(worst <= 8, $"{look.Name} {state} differs by {worst} of 255");
            }
    }

    /// <summary>Where images touch, the edge of one becomes visible beside the other.</summary>
    [Fact]
    public void Images_in_the_sheet_do_not_touch()
    {
        SkinPiece[] pieces = [.. Enumerable.Range(1, 90).Select(i =>
            new SkinPiece($"{i}", 6 * (i * 7 % 29 + 1), 6 * (i * 5 % 17 + 1), 0, default, static (_, _) => { }))];
        SkinSheet.Paint("Sheet", pieces);
        foreach (var piece in pieces)
        {
            var around = SKRectI.Create(piece.At.X - 1, piece.At.Y - 1, piece.Width + 2, piece.Height + 2);
            Assert.DoesNotContain(pieces, other => other != piece
                && around.IntersectsWith(SKRectI.Create(other.At.X, other.At.Y, other.Width, other.Height)));
        }
    }

    static SKColor[] Pixels(int width, int height, Action<SKCanvas> draw)
    {
        using var bitmap = Bitmap(width, height, draw);
        return bitmap.Pixels;
    }

    static SKBitmap Bitmap(int width, int height, Action<SKCanvas> draw)
    {
        var bitmap = new SKBitmap(width, height);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        draw(canvas);
        return bitmap;
    }

    /// <summary>Compares two colours. The colour of transparent pixels doesn't count.</summary>
    static int Difference(SKColor a, SKColor b)
    {
        int Of(byte one, byte other) => Math.Abs(one * a.Alpha - other * b.Alpha) / 255;
        return new[] { Math.Abs(a.Alpha - b.Alpha), Of(a.Red, b.Red), Of(a.Green, b.Green), Of(a.Blue, b.Blue) }.Max();
    }

    static double Luminance(Colour colour)
    {
        var light = colour.ToLinear();
        return 0.2126 * light.R + 0.7152 * light.G + 0.0722 * light.B;
    }
}
