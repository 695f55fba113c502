using SkiaSharp;

namespace Content;

/// <summary>Draws small shapes for the interface; white ones can be tinted.</summary>
static class SkinShapes
{
    public static IEnumerable<SkinPiece> All()
    {
        yield return Simple("stitch", 12, 6, static canvas =>
        {
            using var thread = Pen(Palette.Thread.ToSkia().Fade(0.8f), 2);
            canvas.DrawLine(3.4f, 3, 8.6f, 3, thread);
        });
        yield return Simple("stud", 12, 12, static canvas =>
        {
            canvas.RotateDegrees(45, 6, 6);
            canvas.DrawRect(2.6f, 2.6f, 6.8f, 6.8f, White());
        });
        yield return Simple("dot", 18, 18, static canvas => canvas.DrawCircle(9, 9, 7, White()));
        yield return Simple("tipTail", 24, 12, static canvas => Tail(canvas, 12, 1, 11, Palette.Walnut.ToSkia().Fade(0.96f), default));
        yield return Simple("balloonTail", 36, 30, static canvas => Tail(canvas, 15, 0, 27, Palette.Milk.ToSkia(), Palette.Ink.ToSkia()));
        yield return Simple("pointer", 30, 24, static canvas => Pointer(canvas));
        yield return Simple("bent-pointer", 136, 136, static canvas => BentPointer(canvas));
        yield return Simple("stamp", 132, 132, static canvas => Stamp(canvas));
        yield return Bust();
        yield return Ribbon();
    }

    static SkinPiece Simple(string name, int width, int height, Action<SKCanvas> paint) =>
        new($"shape/{name}", width, height, 0, default, (canvas, _) => paint(canvas));

    /// <summary>Draws a mask for the head of a horse that faces right: the neck fades out before the edge of the picture.</summary>
    static SkinPiece Bust()
    {
        const int Side = 96, Bleed = SkinPiece.Step;
        return new("shape/bust", Side + 2 * Bleed, Side + 2 * Bleed, Bleed, default, static (canvas, _) =>
        {
            var eye = new SKPoint(Bleed + Side * 0.9f, Bleed + Side * 0.4f);
            using var fading = SKShader.CreateRadialGradient(eye, Side * 0.78f, [SKColors.White, SKColors.White.Fade(0)], [0.78f, 1],
                SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = fading };
            canvas.DrawPaint(paint);
        });
    }

    /// <summary>Draws a band with notched ends, of which only the width can be stretched.</summary>
    static SkinPiece Ribbon()
    {
        const int Height = 54, Bleed = 24;
        return new("surface/ribbon", 2 * Bleed + Height + 6, 2 * Bleed + Height, Bleed, Height / 2, static (canvas, _) =>
        {
            var place = new SKRect(Bleed, Bleed, Bleed + Height + 6, Bleed + Height);
            float notch = Height * 0.26f;
            using var builder = new SKPathBuilder();
            builder.AddPoly([new(place.Left, place.Top), new(place.Right, place.Top), new(place.Right - notch, place.MidY),
                new(place.Right, place.Bottom), new(place.Left, place.Bottom), new(place.Left + notch, place.MidY)], true);
            using var band = builder.Detach();
            using var shadow = SKImageFilter.CreateDropShadow(0, 5, 5, 5, Palette.Walnut.ToSkia().Fade(0.28f));
            using var paint = new SKPaint { IsAntialias = true, ImageFilter = shadow, Color = Palette.Leather.ToSkia() };
            canvas.DrawPath(band, paint);
            using var edge = Pen(Palette.LeatherDark.ToSkia(), 2);
            canvas.DrawPath(band, edge);
        });
    }

    /// <summary>Draws the tail of a speech balloon, covering the balloon's outline so that both look like one shape.</summary>
    static void Tail(SKCanvas canvas, float half, float top, float length, SKColor fill, SKColor edge)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(2, top);
        builder.LineTo(edge == default ? half : half * 0.4f, top + length - 2);
        builder.LineTo(2 * half - 2, top);
        using var tail = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = fill };
        canvas.DrawPath(tail, paint);
        using var pen = Pen(edge, 2);
        if (edge != default) canvas.DrawPath(tail, pen);
    }

    /// <summary>Draws a pointer in cream with a dark outline, so that it is visible on every background.</summary>
    static void Pointer(SKCanvas canvas)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly([new(15, 3), new(26, 20), new(15, 16), new(4, 20)], true);
        using var tip = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Cream.ToSkia() };
        canvas.DrawPath(tip, paint);
        using var edge = Pen(Palette.Walnut.ToSkia(), 2);
        canvas.DrawPath(tip, edge);
    }

    /// <summary>Draws an arrow that runs clockwise round the right side of a sign, in the look of the pointer.</summary>
    static void BentPointer(SKCanvas canvas)
    {
        const int Radius = 50, Length = 150, End = 40, TipLength = 20, TipHalf = 17;
        canvas.Translate(68, 68);
        canvas.RotateDegrees(End);
        using SKPathBuilder bow = new(), tip = new();
        bow.AddArc(new(-Radius, -Radius, Radius, Radius), -Length, Length);
        tip.AddPoly([new(Radius - TipHalf, -3), new(Radius, TipLength), new(Radius + TipHalf, -3)], true);
        using SKPath bowPath = bow.Detach(), tipPath = tip.Detach();
        using SKPaint bowEdge = Pen(Palette.Walnut.ToSkia(), 13), tipEdge = Pen(Palette.Walnut.ToSkia(), 4);
        using SKPaint line = Pen(Palette.Cream.ToSkia(), 9), fill = new() { IsAntialias = true, Color = Palette.Cream.ToSkia() };
        canvas.DrawPath(bowPath, bowEdge);
        canvas.DrawPath(tipPath, tipEdge);
        canvas.DrawPath(tipPath, fill);
        canvas.DrawPath(bowPath, line);
    }

    /// <summary>Draws a horseshoe in a ring, slightly rotated.</summary>
    static void Stamp(SKCanvas canvas)
    {
        canvas.Translate(66, 66);
        canvas.RotateDegrees(-14);
        using SKPaint ring = Pen(SKColors.White, 6), line = Pen(SKColors.White, 2), shoe = Pen(SKColors.White, 13);
        canvas.DrawCircle(0, 0, 60, ring);
        canvas.DrawCircle(0, 0, 52, line);
        using var builder = new SKPathBuilder();
        builder.MoveTo(-17, -27);
        builder.CubicTo(-36, -2, -29, 29, 0, 29);
        builder.CubicTo(29, 29, 36, -2, 17, -27);
        using var path = builder.Detach();
        canvas.DrawPath(path, shoe);
        using var nail = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Clear };
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-24, -10), (-23.5f, 7), (-14, 23), (14, 23), (23.5f, 7), (24, -10)])
            canvas.DrawCircle(x, y, 2.4f, nail);
    }

    static SKPaint White() => new() { IsAntialias = true, Color = SKColors.White };

    static SKPaint Pen(SKColor colour, float width) => new()
    {
        IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, Color = colour,
        StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
    };
}
