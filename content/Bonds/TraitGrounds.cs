using SkiaSharp;

namespace Content;

/// <summary>
/// The backgrounds of the trait pictures: the rarer the trait, the more points the shape has. Signature traits have a sun.
/// </summary>
static class TraitGrounds
{
    const int Size = 96;

    public static IEnumerable<SkinPiece> All() =>
    [
        Ground("common", Palette.CommonMat, Palette.Common, static at => SKPath.ParseSvgPathData(Round(at, 45))),
        Ground("uncommon", Palette.UncommonMat, Palette.Uncommon, static at => Star(at, 4, 45, 41, 0)),
        Ground("rare", Palette.RareMat, Palette.Rare, static at => Star(at, 6, 46, 41, 0)),
        Ground("epic", Palette.EpicMat, Palette.Epic, static at => Star(at, 8, 46, 40, 0)),
        Ground("legendary", Palette.LegendaryMat, Palette.Legendary, static at => Star(at, 10, 46, 39, 0)),
        Ground("signature", Palette.BrassLight, Palette.BrassDark, static at => Star(at, 16, 46, 38, 0)),
    ];

    static SkinPiece Ground(string name, Colour fill, Colour edge, Func<float, SKPath> outline) =>
        BondsRecipe.Sized($"trait-ground/{name}", (canvas, size) =>
        {
            canvas.Save();
            canvas.Scale(size / Size);
            using var path = outline(Size / 2f);
            using var paint = new SKPaint { IsAntialias = true, Color = fill.ToSkia() };
            canvas.DrawPath(path, paint);
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeJoin = SKStrokeJoin.Round;
            (paint.Color, paint.StrokeWidth) = (edge.ToSkia(), 4);
            canvas.DrawPath(path, paint);
            canvas.Restore();
        }, Size, 48, 138);

    static string Round(float at, float radius) => FormattableString.Invariant(
        $"M{at - radius} {at}A{radius} {radius} 0 1 1 {at + radius} {at}A{radius} {radius} 0 1 1 {at - radius} {at}Z");

    /// <summary>Creates a star with rounded points.</summary>
    static SKPath Star(float at, int points, float far, float near, float turn)
    {
        using var builder = new SKPathBuilder();
        SKPoint Place(float step, float radius)
        {
            float angle = (step / points + turn) * MathF.Tau - MathF.PI / 2;
            return new(at + radius * MathF.Cos(angle), at + radius * MathF.Sin(angle));
        }
        builder.MoveTo(Place(0, far));
        for (int i = 0; i < points; i++)
        {
            // With few points the sides are bulging, with many they are indented.
            float waist = points <= 4 ? far * 0.98f : near * 0.92f;
            builder.QuadTo(Place(i + 0.28f, waist), Place(i + 0.5f, near));
            builder.QuadTo(Place(i + 0.72f, waist), Place(i + 1, far));
        }
        builder.Close();
        return builder.Detach();
    }
}
