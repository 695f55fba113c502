using SkiaSharp;

namespace Content;

/// <summary>
/// Bakes the pictures of all items that aren't worn. The folder of a drawing decides what else is made of it: found items also get a map
/// symbol, crafted ones a recipe picture, and stickers have a white border.
/// </summary>
sealed class ItemsRecipe() : ARecipe("items", "Items/**", "tables/ItemTable.json")
{
    const string Page = "Items/recipe.svg", Items = "tables/ItemTable.json";

    /// <summary>For texts, buttons, lists and cards.</summary>
    static readonly int[] s_sizes = [24, 36, 96, 138];
    /// <summary>For showing a single item, and for stickers on photos.</summary>
    const int Large = 258;

    public override void Bake(BundleWriter into)
    {
        var drawings = Files.Where(file => file.EndsWith(".svg", StringComparison.Ordinal) && file != Page).SelectMany(Drawings).ToList();
        foreach (var kind in drawings.GroupBy(drawing => drawing.Kind)) AddLarge(into, kind.Key, kind);
        List<SkinPiece> icons = [.. drawings.Select(drawing => Icon(drawing.ID, drawing.Paint))];
        var texture = SkinSheet.Paint("Items", [.. icons, .. icons.SelectMany(icon => icon.Sizes)]);
        into.Add("Items", texture);
        foreach (var icon in icons) into.Add(icon.Name, icon.ToSprite(texture));
        FindMissing(drawings.Select(drawing => drawing.ID).ToHashSet());
    }

    readonly record struct Drawing(string ID, string Kind, Action<SKCanvas, float> Paint);

    /// <summary>Adds the large pictures. Each kind has a texture of its own, as a screen rarely shows several kinds at this size.</summary>
    static void AddLarge(BundleWriter into, string kind, IEnumerable<Drawing> drawings)
    {
        List<SkinPiece> pictures = [.. drawings.Select(drawing => Piece($"picture/{drawing.ID}", Large, drawing.Paint))];
        var texture = SkinSheet.Paint($"Large {kind}", pictures);
        into.Add(texture.Name, texture);
        foreach (var picture in pictures) into.Add(picture.Name, picture.ToSprite(texture));
    }

    IEnumerable<Drawing> Drawings(string file)
    {
        string id = Path.GetFileNameWithoutExtension(file), kind = Path.GetFileName(Path.GetDirectoryName(file)!);
        var icon = new SkinIcon(Text(file));
        if (kind == "stickers") yield return new(id, kind, (canvas, size) => PaintSticker(canvas, size, icon));
        else yield return new(id, kind, (canvas, size) => Paint(canvas, size, icon));
        if (kind == "found") yield return new($"{id}_map", "map", (canvas, size) => PaintOnMap(canvas, size, icon));
        if (kind != "goods") yield break;
        var page = new SkinIcon(Text(Page));
        yield return new($"recipe_{id}", "recipes", (canvas, size) =>
        {
            Paint(canvas, size, page);
            Paint(canvas, size, icon, 0.6f);
        });
    }

    static SkinPiece Icon(string id, Action<SKCanvas, float> paint)
    {
        string name = $"icon/{id.Replace('_', '-')}";
        var icon = Piece(name, 48, paint);
        foreach (int size in s_sizes) icon.Sizes.Add(Piece(name, size, paint));
        return icon;
    }

    static SkinPiece Piece(string name, int size, Action<SKCanvas, float> paint) =>
        new(name, size, size, 0, default, (canvas, _) => paint(canvas, size));

    /// <param name="share">The share of the square that the drawing fills.</param>
    static void Paint(SKCanvas canvas, float size, SkinIcon icon, float share = 1)
    {
        canvas.Save();
        canvas.Translate(size * (1 - share) / 2, size * (1 - share) / 2);
        icon.Paint(canvas, size * share, Palette.Ink.ToSkia());
        canvas.Restore();
    }

    static void PaintSticker(SKCanvas canvas, float size, SkinIcon icon)
    {
        const float Share = 0.84f;
        canvas.Save();
        canvas.Translate(size * (1 - Share) / 2, size * (1 - Share) / 2);
        icon.PaintAround(canvas, size * Share, 3.8f, Palette.Straw.ToSkia());
        icon.PaintAround(canvas, size * Share, 3, Palette.White.ToSkia());
        icon.Paint(canvas, size * Share, Palette.Ink.ToSkia());
        canvas.Restore();
    }

    /// <summary>Draws the item on a light disc, so that it is visible on any part of the map.</summary>
    static void PaintOnMap(SKCanvas canvas, float size, SkinIcon icon)
    {
        float middle = size / 2, line = size * 0.05f;
        using var disc = new SKPaint { IsAntialias = true, Color = Palette.Milk.ToSkia() };
        canvas.DrawCircle(middle, middle, middle - line, disc);
        using var edge = new SKPaint { IsAntialias = true, Color = Palette.Ink.ToSkia(), StrokeWidth = line, Style = SKPaintStyle.Stroke };
        canvas.DrawCircle(middle, middle, middle - line, edge);
        Paint(canvas, size, icon, 0.66f);
    }

    /// <summary>Reports items without a drawing, except those that are worn, which get their pictures elsewhere.</summary>
    void FindMissing(IReadOnlySet<string> drawn)
    {
        var items = (ItemTable)BalancingFile.ReadTable(nameof(ItemTable), Text(Items))!;
        foreach (var item in items.Rows)
            if (item.Tag is not (TagManager.TAG_AVATAR_COSMETIC_ITEM or TagManager.TAG_HORSE_COSMETIC_ITEM) && !drawn.Contains(item.ItemID))
                Fault(Items, item.ItemID, "itemID", "it has no picture in content/Items");
    }
}
