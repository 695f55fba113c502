using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Content;

/// <summary>A drawn icon: coloured areas ("washes") below dark lines.</summary>
sealed class SkinIcon
{
    readonly record struct Layer(SKPath Path, SKColor? Wash, bool IsSolid, float Opacity, float Width);

    readonly List<Layer> m_layers;
    /// <summary>The side length of the drawing's coordinate system.</summary>
    readonly float m_grid;

    public SkinIcon(string svg)
    {
        var root = XDocument.Parse(svg).Root!;
        m_grid = float.Parse(root.Attribute("viewBox")!.Value.Split(' ')[^1], CultureInfo.InvariantCulture);
        string ink = root.Attribute("stroke")!.Value;
        float width = Number(root.Attribute("stroke-width"), 2.5f);
        m_layers = [.. root.Elements().Select(path =>
        {
            string? fill = path.Attribute("fill")?.Value;
            return new Layer(SKPath.ParseSvgPathData(path.Attribute("d")!.Value),
                fill == null || fill == ink ? null : SKColor.Parse(fill), fill == ink,
                Number(path.Attribute("fill-opacity"), 1), Number(path.Attribute("stroke-width"), width));
        })];
    }

    /// <summary>Draws the icon. A tint replaces all colours of the areas; a transparent one leaves them out.</summary>
    public void Paint(SKCanvas canvas, float size, SKColor ink, SKColor? tint = null)
    {
        using var paint = new SKPaint { IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        canvas.Save();
        canvas.Scale(size / m_grid);
        foreach (var (path, wash, isSolid, opacity, width) in m_layers)
        {
            paint.Style = wash == null && !isSolid ? SKPaintStyle.Stroke : SKPaintStyle.Fill;
            paint.StrokeWidth = width;
            paint.Color = wash is { } own ? tint ?? own : ink.Fade(opacity);
            canvas.DrawPath(path, paint);
        }
        canvas.Restore();
    }

    /// <summary>Draws the outline of the icon enlarged by a rim, in a single colour. Placed below the icon, it is a border.</summary>
    public void PaintAround(SKCanvas canvas, float size, float rim, SKColor colour)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = colour, Style = SKPaintStyle.StrokeAndFill, StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        canvas.Save();
        canvas.Scale(size / m_grid);
        foreach (var layer in m_layers)
        {
            paint.StrokeWidth = 2 * rim + (layer.Wash == null && !layer.IsSolid ? layer.Width : 0);
            canvas.DrawPath(layer.Path, paint);
        }
        canvas.Restore();
    }

    static float Number(XAttribute? attribute, float otherwise) =>
        attribute == null ? otherwise : float.Parse(attribute.Value, CultureInfo.InvariantCulture);
}
