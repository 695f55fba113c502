using SkiaSharp;

namespace Content;

/// <summary>
/// Paints surfaces. The stretched middle must be uniform, so light and shade are kept within the corners; a soft shadow needs corners of
/// 2.5 times its softness.
/// </summary>
sealed class SurfacePainter(SKCanvas canvas, float scale)
{
    /// <summary>Vertical offset, size and opacity.</summary>
    readonly record struct Shadow(float Drop, float Blur, float Opacity)
    {
        public float Softness => Blur / 2.4f;
    }

    static readonly Shadow[] s_shadows = [default, new(2, 8, 0.22f), new(6, 17, 0.28f), new(14, 43, 0.38f)];

    /// <summary>Returns how far a surface extends beyond its rectangle, and the size of the corners that must not be stretched.</summary>
    public static (float Bleed, float Corner) Reach(SurfaceLook look, string state)
    {
        var shadow = ShadowOf(look, state);
        return (shadow.Blur > 0 ? shadow.Drop + shadow.Blur + 1 : 0, MathF.Max(look.Radius + look.Lip, 2.5f * shadow.Softness));
    }

    static Shadow ShadowOf(SurfaceLook look, string state)
    {
        if (look.Shadow == SurfaceShadow.None) return default;
        return s_shadows[(int)(state switch { "hover" => SurfaceShadow.Mid, "pressed" => SurfaceShadow.None, _ => look.Shadow })];
    }

    public void Paint(SKRect place, SurfaceLook look, string state)
    {
        if (ShadowOf(look, state) is { Blur: > 0 } shadow) PaintShadow(place, look.Radius, shadow);
        var (light, sink) = state switch { "hover" => (0.06f, 0f), "pressed" => (-0.1f, 2f), _ => (0f, 0f) };
        var face = look.Fill.ToSkia().Lit(light);
        float lip = MathF.Max(0, Whole(look.Lip - sink));
        using var paint = new SKPaint { IsAntialias = true, Color = face.Lit(-0.35f) };
        if (lip > 0) canvas.DrawRoundRect(place, look.Radius, look.Radius, paint);
        var top = place with { Bottom = place.Bottom - lip };
        paint.Color = face;
        canvas.DrawRoundRect(top, look.Radius, look.Radius, paint);

        if (look.Shine > 0) PaintRim(top, look, SKColors.White.Fade(look.Shine), 2);
        if (look.Hollow > 0) PaintRim(top, look, Palette.Walnut.ToSkia().Fade(look.Hollow), 6);
        if (look.Line > 0) Outline(place, look.Radius, look.Border.ToSkia(), Line(look.Line));
    }

    /// <summary>Paints the outline for "chosen" or "focused" outside the edge of the control.</summary>
    public void PaintRing(SKRect place, float radius, Colour colour, float gap)
    {
        float width = Line(RingLook.Width);
        place.Inflate(Whole(gap) + width + 1 / scale, Whole(gap) + width + 1 / scale);
        radius += gap + width;
        Outline(place, radius + 1 / scale, Palette.Cream.ToSkia().Fade(0.85f), width + 2 / scale);
        place.Inflate(-1 / scale, -1 / scale);
        Outline(place, radius, colour.ToSkia(), width);
    }

    /// <summary>Draws a line along the inside of the edge.</summary>
    void Outline(SKRect place, float radius, SKColor colour, float width)
    {
        using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, Color = colour };
        place.Inflate(-width / 2, -width / 2);
        canvas.DrawRoundRect(place, radius - width / 2, radius - width / 2, pen);
    }

    /// <summary>Paints the shadow only outside the shape, so that transparent surfaces aren't darkened.</summary>
    void PaintShadow(SKRect place, float radius, Shadow shadow)
    {
        using var outline = new SKRoundRect(place, radius);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Softness);
        using var soft = new SKPaint { IsAntialias = true, Color = Palette.Walnut.ToSkia().Fade(shadow.Opacity), MaskFilter = blur };
        canvas.Save();
        canvas.ClipRoundRect(outline, SKClipOperation.Difference, antialias: true);
        canvas.Translate(0, shadow.Drop);
        canvas.DrawRoundRect(outline, soft);
        canvas.Restore();
    }

    void PaintRim(SKRect place, SurfaceLook look, SKColor colour, float width)
    {
        using var fading = SKShader.CreateLinearGradient(new(0, place.Top), new(0, place.Top + look.Radius),
            [colour, colour.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var rim = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, Shader = fading };
        // The opacity of the paint is applied in addition to that of the shader; the highlight is very weak.
        rim.Color = colour;
        float inset = Line(look.Line) + width / 2;
        place.Inflate(-inset, -inset);
        canvas.DrawRoundRect(place, look.Radius - inset, look.Radius - inset, rim);
    }

    /// <summary>Returns the width rounded to whole pixels, which keeps lines sharp.</summary>
    float Line(float width) => width <= 0 ? 0 : MathF.Max(1, MathF.Round(width * scale)) / scale;
    float Whole(float length) => MathF.Round(length * scale) / scale;
}
