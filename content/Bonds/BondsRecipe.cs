using SkiaSharp;

namespace Content;

/// <summary>Bakes the pictures for bonds and traits: an icon for each trait, backgrounds for the rarities, and frames.</summary>
sealed class BondsRecipe() : ARecipe("bonds", "Skin/icons/*.svg", "Items/found/*.svg", "Items/goods/*.svg", "Items/stickers/*.svg",
    Traits, Labels)
{
    const string Traits = "tables/HorseTraitTable.json", Labels = "tables/BondHorseLabelsTable.json";
    /// <summary>Width of the light outline that separates overlapping drawings, in units of the drawing's grid.</summary>
    const float Rim = 3;

    readonly Dictionary<string, SkinIcon> m_drawings = [];

    public override void Bake(BundleWriter into)
    {
        m_drawings.Clear();
        List<SkinPiece> pieces = [.. TraitPictures.All.Select(trait => Sized($"trait/{trait.Key}", Painter(trait.Value), 48, 36, 96)),
            .. TraitGrounds.All(), .. BondFrames.All.SelectMany(Frame), Sized($"border/{BondFrame.None}/icon", NoFrame, 96, 48, 138)];
        var texture = SkinSheet.Paint("Bonds", [.. pieces, .. pieces.SelectMany(piece => piece.Sizes)]);
        into.Add("Bonds", texture);
        foreach (var piece in pieces) into.Add(piece.Name, piece.ToSprite(texture));
        FindMissing();
    }

    public static SkinPiece Sized(string name, Action<SKCanvas, float> paint, params ReadOnlySpan<int> sizes)
    {
        SkinPiece Of(int size) => new(name, size, size, 0, default, (canvas, _) => paint(canvas, size));
        var piece = Of(sizes[0]);
        foreach (int size in sizes[1..]) piece.Sizes.Add(Of(size));
        return piece;
    }

    /// <summary>Creates the parts of a frame: the band and the ornaments, each also in a small version for lists.</summary>
    IEnumerable<SkinPiece> Frame(BondFrame frame)
    {
        yield return SkinPiece.Sliced($"border/{frame.ID}", BondFrame.Bleed, BondFrame.Corner,
            (canvas, place, _) => frame.Band(canvas, place, 1));
        yield return SkinPiece.Sliced($"border/{frame.ID}/preview", BondFrame.Bleed, BondFrame.Corner / 2,
            (canvas, place, _) => frame.Band(canvas, place, 0.6f));
        yield return Sized($"border/{frame.ID}/corner", Painter([new(frame.Ornament)]), 48, 36, 72);
        yield return Sized($"border/{frame.ID}/icon", (canvas, size) =>
        {
            float inset = size * 0.16f;
            frame.Band(canvas, new(inset, inset, size - inset, size - inset), size / 130);
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0.18f, 0.18f), (0.82f, 0.82f)])
                Painter([new(frame.Ornament, x, y, 0.34f)])(canvas, size);
        }, 96, 48, 138);
    }

    /// <summary>Draws a dashed outline for "no frame".</summary>
    static void NoFrame(SKCanvas canvas, float size)
    {
        using var dashes = SKPathEffect.CreateDash([size * 0.09f, size * 0.07f], 0);
        using var paint = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = size * 0.03f, StrokeCap = SKStrokeCap.Round, PathEffect = dashes,
            Color = Palette.Straw.ToSkia(),
        };
        float inset = size * 0.16f;
        canvas.DrawRoundRect(new(inset, inset, size - inset, size - inset), size * 0.1f, size * 0.1f, paint);
    }

    Action<SKCanvas, float> Painter(Motif[] motifs)
    {
        (Motif Motif, SkinIcon Icon)[] drawn = [.. motifs.Select(motif => (motif, Drawing(motif.Drawing)))];
        return (canvas, size) =>
        {
            for (int i = 0; i < drawn.Length; i++)
            {
                var (motif, icon) = drawn[i];
                float side = size * motif.Size;
                canvas.Save();
                canvas.Translate(size * motif.X, size * motif.Y);
                canvas.RotateDegrees(motif.Turn);
                canvas.Translate(-side / 2, -side / 2);
                if (i > 0) icon.PaintAround(canvas, side, Rim, Palette.Milk.ToSkia());
                icon.Paint(canvas, side, Palette.Ink.ToSkia());
                canvas.Restore();
            }
        };
    }

    SkinIcon Drawing(string file) =>
        m_drawings.TryGetValue(file, out var icon) ? icon : m_drawings[file] = new(Text($"{file}.svg"));

    void FindMissing()
    {
        foreach (var trait in ((HorseTraitTable)BalancingFile.ReadTable(nameof(HorseTraitTable), Text(Traits))!).Rows)
            if (!TraitPictures.All.ContainsKey(trait.TraitID))
                Fault(Traits, trait.TraitID, "traitID", "it has no picture in TraitPictures");
        foreach (var label in ((BondHorseLabelsTable)BalancingFile.ReadTable(nameof(BondHorseLabelsTable), Text(Labels))!).Rows)
            if (label.BorderID.Length > 0 && label.BorderID != BondFrame.None && BondFrames.All.All(frame => frame.ID != label.BorderID))
                Fault(Labels, label.LabelKey, "borderID", "it has no frame in BondFrames");
    }
}
