using SkiaSharp;

namespace Content;

/// <summary>Colours as the painters need them.</summary>
static class SkinColours
{
    public static SKColor ToSkia(this Colour colour) => new(Byte(colour.R), Byte(colour.G), Byte(colour.B), Byte(colour.A));

    public static SKColor Fade(this SKColor colour, float opacity) => colour.WithAlpha((byte)MathF.Round(colour.Alpha * opacity));

    /// <summary>Lighter keeps the hue; darker loses blue first, so that pale surfaces turn tan and not grey.</summary>
    public static SKColor Lit(this SKColor colour, float amount)
    {
        byte Channel(byte value, float loss) => (byte)Math.Clamp(value * (1 + amount * (amount > 0 ? 1.3f : loss)), 0, 255);
        return new(Channel(colour.Red, 0.55f), Channel(colour.Green, 0.85f), Channel(colour.Blue, 1.3f), colour.Alpha);
    }

    static byte Byte(float value) => (byte)MathF.Round(Math.Clamp(value, 0, 1) * 255);
}
