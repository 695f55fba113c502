using SkiaSharp;

namespace Content;

/// <summary>Bakes surfaces, icons and small shapes of the interface.</summary>
sealed class SkinRecipe() : ARecipe("skin", "Skin/icons/*.svg")
{
    const string Texture = "Skin";

    public override void Bake(BundleWriter into)
    {
        List<SkinPiece> pieces = [.. SurfaceLook.All.SelectMany(Surfaces), .. SkinShapes.All(), .. Files.SelectMany(Icons)];
        var texture = SkinSheet.Paint(Texture, [.. pieces, .. pieces.SelectMany(piece => piece.Sizes)]);
        into.Add(Texture, texture);
        foreach (var piece in pieces) into.Add(piece.Name, piece.ToSprite(texture));
    }

    static IEnumerable<SkinPiece> Surfaces(SurfaceLook look)
    {
        yield return Surface($"surface/{look.Name}", look);
        foreach (string fill in look.Fills)
            yield return Surface($"surface/{look.Name}/{fill}", look with { Fill = Palette.Get(fill) });
        if (!look.IsPressed) yield break;
        yield return Surface($"surface/{look.Name}/hover", look, "hover");
        yield return Surface($"surface/{look.Name}/pressed", look, "pressed");
        yield return Line($"surface/{look.Name}/chosen", look.Radius, Palette.Brass, RingLook.GapOfChosen);
        yield return Line($"surface/{look.Name}/focus", look.Radius, Palette.Lake, RingLook.GapOfFocus);
    }

    internal static SkinPiece Surface(string name, SurfaceLook look, string state = "")
    {
        var (bleed, corner) = SurfacePainter.Reach(look, state);
        if (look.IsOpenBelow) return OpenBelow(name, look, state);
        return SkinPiece.Sliced(name, bleed, corner, (canvas, place, scale) => new SurfacePainter(canvas, scale).Paint(place, look, state));
    }

    /// <summary>
    /// Creates a surface without its lower edge. The last rows aren't stretched, as otherwise neighbouring images in the texture would
    /// become visible.
    /// </summary>
    static SkinPiece OpenBelow(string name, SurfaceLook look, string state)
    {
        float corner = look.Radius;
        int width = SkinPiece.Up(2 * corner + SkinPiece.Step), height = SkinPiece.Up(corner + SkinPiece.Step);
        return new(name, width, height, 0, new(corner, 3, corner, corner),
            (canvas, scale) => new SurfacePainter(canvas, scale).Paint(new(0, 0, width, height + 2 * corner), look, state));
    }

    static SkinPiece Line(string name, float radius, Colour colour, float gap) => SkinPiece.Sliced(name, gap + RingLook.Width + 2, radius,
        (canvas, place, scale) => new SurfacePainter(canvas, scale).PaintRing(place, radius, colour, gap));

    /// <summary>Creates an icon with dark lines for paper, with cream lines for leather, and with white lines for tinting.</summary>
    IEnumerable<SkinPiece> Icons(string file)
    {
        var icon = new SkinIcon(Text(file));
        string name = $"icon/{Path.GetFileNameWithoutExtension(file)}";
        yield return Icon(name, icon, Palette.Ink.ToSkia(), null, 48, 24, 36, 96);
        yield return Icon($"{name}/cream", icon, Palette.Cream.ToSkia(), Palette.LeatherDark.ToSkia(), 48, 24, 36);
        yield return Icon($"{name}/line", icon, SKColors.White, SKColors.Transparent, 48, 24, 36);
    }

    static SkinPiece Icon(string name, SkinIcon icon, SKColor ink, SKColor? tint, params ReadOnlySpan<int> sizes)
    {
        SkinPiece Sized(int size) => new(name, size, size, 0, default, (canvas, _) => icon.Paint(canvas, size, ink, tint));
        var piece = Sized(sizes[0]);
        foreach (int size in sizes[1..]) piece.Sizes.Add(Sized(size));
        return piece;
    }
}
