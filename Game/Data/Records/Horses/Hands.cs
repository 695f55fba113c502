/// <summary>
/// A horse's height in hands: 14.3 means 14 hands and 3 inches. For languages without hands, the text uses centimetres: "{0:cm} cm".
/// </summary>
readonly record struct Hands(float Height) : IFormattable
{
    const int InchesInHand = 4;
    const float CentimetresInInch = 2.54f;

    public int Centimetres
    {
        get
        {
            int tenths = (int)MathF.Round(Height * 10);
            return (int)MathF.Round((tenths / 10 * InchesInHand + tenths % 10) * CentimetresInInch);
        }
    }

    public override string ToString() => ToString(null, null);

    public string ToString(string? format, IFormatProvider? formatProvider) =>
        format == "cm" ? Centimetres.ToString(formatProvider) : Height.ToString("0.#", formatProvider);
}
