using SkiaSharp;

namespace Content;

/// <summary>Bakes the pictures of the store's products, which are drawn like icons but larger, and the awnings of its pages.</summary>
sealed class StoreRecipe() : ARecipe("store", "Store/*.svg")
{
    /// <summary>For the cards of products and packs, and for the list of unfinished purchases.</summary>
    static readonly int[] s_sizes = [204, 138, 96];

    static readonly (string Name, Colour Cloth)[] s_awnings =
    [
        ("brick", Palette.Bad), ("lake", Palette.Lake), ("amber", Palette.Brass), ("moss", Palette.MossLight),
    ];

    public override void Bake(BundleWriter into)
    {
        List<SkinPiece> pieces = [.. Files.Select(Picture), .. s_awnings.Select(awning => Awning(awning.Name, awning.Cloth.ToSkia()))];
        var texture = SkinSheet.Paint("Store", [.. pieces, .. pieces.SelectMany(piece => piece.Sizes)]);
        into.Add("Store", texture);
        foreach (var piece in pieces) into.Add(piece.Name, piece.ToSprite(texture));
    }

    SkinPiece Picture(string file)
    {
        var icon = new SkinIcon(Text(file));
        var picture = Sized(s_sizes[0]);
        foreach (int size in s_sizes[1..]) picture.Sizes.Add(Sized(size));
        return picture;

        SkinPiece Sized(int size) => new($"store/{Path.GetFileNameWithoutExtension(file)}", size, size, 0, default,
            (canvas, _) => icon.Paint(canvas, size, Palette.Ink.ToSkia()));
    }

    /// <summary>Creates two stripes of an awning, which can be repeated side by side.</summary>
    static SkinPiece Awning(string name, SKColor cloth)
    {
        const int Stripe = 60, Height = 132, Hem = 96;
        return new($"store/awning/{name}", 2 * Stripe, Height, 0, default, (canvas, _) =>
        {
            for (int i = 0; i < 2; i++) PaintStripe(canvas, i * Stripe, Stripe, Hem, i == 0 ? cloth : Palette.Cream.ToSkia());
        });
    }

    static void PaintStripe(SKCanvas canvas, float left, float width, float hem, SKColor cloth)
    {
        using var scallop = new SKPathBuilder();
        scallop.MoveTo(left, hem);
        scallop.ArcTo(new SKRect(left, hem - width / 2 + 4, left + width, hem + width / 2 - 4), 180, -180, false);
        scallop.Close();
        using var lobe = scallop.Detach();
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3);
        using var shadow = new SKPaint { IsAntialias = true, Color = Palette.Walnut.ToSkia().Fade(0.25f), MaskFilter = blur };
        canvas.Save();
        canvas.Translate(0, 6);
        canvas.DrawPath(lobe, shadow);
        canvas.Restore();

        // The cloth is lighter towards the bottom, and its edge is in the shade.
        SKColor[] light = [cloth.Lit(-0.12f), cloth.Lit(0.08f)];
        using var slope = SKShader.CreateLinearGradient(new(0, 0), new(0, hem), light, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = slope };
        canvas.DrawRect(left, 0, width, hem, paint);
        paint.Shader = null;
        paint.Color = cloth.Lit(-0.1f);
        canvas.DrawPath(lobe, paint);

        using var ink = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2, Color = Palette.Ink.ToSkia().Fade(0.55f),
            StrokeCap = SKStrokeCap.Round,
        };
        canvas.DrawPath(lobe, ink);
    }
}
