using SkiaSharp;

namespace Content;

/// <summary>A frame for pictures of a horse: lines, the outermost first, and ornaments at the corners.</summary>
/// <param name="Lines">Colour and width of each line.</param>
sealed record BondFrame(string ID, string Ornament, params (Colour Colour, float Width)[] Lines)
{
    /// <summary>The choice that removes the frame.</summary>
    public const string None = "bb_none";
    public const float Bleed = 12, Corner = 24;

    public void Band(SKCanvas canvas, SKRect place, float scale)
    {
        float all = Lines.Sum(line => line.Width) * scale, at = -all / 2;
        foreach (var (colour, width) in Lines)
        {
            using var paint = new SKPaint
            {
                IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width * scale + 0.5f, Color = colour.ToSkia(),
            };
            float inset = at + width * scale / 2, radius = MathF.Max(2, (Corner - 8) * MathF.Min(1, scale) - inset);
            var line = new SKRect(place.Left + inset, place.Top + inset, place.Right - inset, place.Bottom - inset);
            canvas.DrawRoundRect(line, radius, radius, paint);
            at += width * scale;
        }
    }
}

/// <summary>All frames, the simplest first.</summary>
static class BondFrames
{
    const string Icons = "Skin/icons/", Found = "Items/found/", Stickers = "Items/stickers/sticker_";

    public static readonly IReadOnlyList<BondFrame> All =
    [
        new("border_friend", Stickers + "straw", (Palette.Bark, 1.5f), (Palette.Straw, 4), (Palette.Bark, 1.5f)),
        new("border_work", Found + "brass_button", (Palette.LeatherDark, 2), (Palette.Leather, 8), (Palette.LeatherDark, 2)),
        new("border_play", Found + "ribbon", (Palette.LeatherDark, 1.5f), (Palette.Carrot, 5), (Palette.Cream, 3), (Palette.Carrot, 5),
            (Palette.LeatherDark, 1.5f)),
        new("border_home", Found + "clover", (Palette.Bark, 2), (Palette.MossLight, 9), (Palette.Bark, 2), (Palette.Cream, 2)),
        new("border_trail", Stickers + "horseshoe", (Palette.Bark, 2), (Palette.LeatherLight, 5), (Palette.Thread, 2),
            (Palette.LeatherLight, 5), (Palette.Bark, 2)),
        new("border_heart", Icons + "heart", (Palette.LeatherDark, 2), (Palette.Rose, 7), (Palette.Cream, 2.5f), (Palette.Rose, 4),
            (Palette.LeatherDark, 1.5f)),
        new("border_star", Icons + "star", (Palette.BrassDark, 2), (Palette.Brass, 4), (Palette.BrassLight, 7), (Palette.Brass, 3),
            (Palette.BrassDark, 1.5f)),
        new("border_wind", Found + "feather", (Palette.Lake, 2), (Palette.LakeLight, 6), (Palette.Milk, 4), (Palette.LakeLight, 6),
            (Palette.Lake, 2)),
        new("border_family", Stickers + "ash_leaf", (Palette.BrassDark, 2), (Palette.Good, 5), (Palette.BrassLight, 4), (Palette.Good, 6),
            (Palette.BrassDark, 2)),
    ];
}
