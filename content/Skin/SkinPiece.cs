using SkiaSharp;

namespace Content;

/// <summary>An image of the interface. Sizes are multiples of Step, so that its edges are at whole pixels at every scale.</summary>
/// <param name="Width">In canvas units.</param>
/// <param name="Bleed">How far the image extends beyond its rectangle.</param>
/// <param name="Border">The border that isn't stretched, in addition to the bleed.</param>
sealed record SkinPiece(string Name, int Width, int Height, int Bleed, Insets Border, Action<SKCanvas, float> Paint)
{
    /// <summary>The smallest number of units that is a whole number of pixels at every scale.</summary>
    public const int Step = 6;

    /// <summary>Position in the texture from the upper left corner, in units.</summary>
    public (int X, int Y) At { get; set; }
    /// <summary>The same image in other sizes.</summary>
    public List<SkinPiece> Sizes { get; } = [];

    public static int Up(float length) => (int)MathF.Ceiling(length / Step) * Step;

    /// <summary>Creates an image whose corners keep their size while its middle is stretched.</summary>
    public static SkinPiece Sliced(string name, float bleed, float corner, Action<SKCanvas, SKRect, float> paint)
    {
        int around = Up(bleed), side = 2 * around + Up(2 * corner + Step);
        var place = new SKRect(around, around, side - around, side - around);
        return new(name, side, side, around, corner, (canvas, scale) => paint(canvas, place, scale));
    }

    public Sprite ToSprite(Texture texture) => new()
    {
        Texture = texture,
        Area = new(At.X, texture.Height - At.Y - Height, Width, Height),
        Border = Border == default ? default : new(Border.Left + Bleed, Border.Bottom + Bleed, Border.Right + Bleed, Border.Top + Bleed),
        Padding = -Bleed,
        Sizes = [.. Sizes.Select(size => size.ToSprite(texture))],
    };
}
