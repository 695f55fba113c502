using SkiaSharp;

namespace Content;

/// <summary>Colour functions for painting the interface.</summary>
static class SkinColours
{
    public static SKColor ToSkia(this Colour colour) => new(Byte(colour.R), Byte(colour.G), Byte(colour.B), Byte(colour.A));

    public static SKColor Fade(this SKColor colour, float opacity) => colour.WithAlpha((byte)MathF.Round(colour.Alpha * opacity));

    /// <summary>
    /// Makes a colour lighter or darker. Lighter keeps the hue; darker reduces blue more, so that pale surfaces become tan instead of grey.
    /// </summary>
    public static SKColor Lit(this SKColor colour, float amount)
    {
        byte Channel(byte value, float loss) => (byte)Math.Clamp(value * (1 + amount * (amount > 0 ? 1.3f : loss)), 0, 255);
        return new(Channel(colour.Red, 0.55f), Channel(colour.Green, 0.85f), Channel(colour.Blue, 1.3f), colour.Alpha);
    }

    static byte Byte(float value) => (byte)MathF.Round(Math.Clamp(value, 0, 1) * 255);
}
