using System.Globalization;

namespace Quorvik.UI;

/// <summary>Colours as markup writes them: #RGB, #RGBA, #RRGGBB or #RRGGBBAA.</summary>
static class HexColour
{
    public static bool TryParse(ReadOnlySpan<char> text, out Colour32 colour)
    {
        colour = default;
        if (text.Length is not (4 or 5 or 7 or 9) || text[0] != '#') return false;
        if (!uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)) return false;
        // A single digit stands for two of the same kind.
        if (text.Length < 6) value = (value & 0xF000) << 12 | (value & 0xF00) << 8 | (value & 0xF0) << 4 | value & 0xF;
        if (text.Length < 6) value *= 0x11;
        if (text.Length is 4 or 7) value = value << 8 | 255;
        colour = new((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }
}
