using System.Globalization;

namespace Quorvik.UI;

/// <summary>The look of letters at one point of a text. Opening tags push a changed copy onto a stack.</summary>
record struct Style(FontStyle FontStyle, int FontSize, Colour32 Colour)
{
    const int Largest = 300;

    public readonly Style With(string text, in Tag tag, int baseSize)
    {
        var style = this;
        var value = SmartTextParser.GetAttributeValue(text, tag);
        switch (tag.Type)
        {
            case TagType.Bold: style.FontStyle |= FontStyle.Bold; break;
            case TagType.Italic: style.FontStyle |= FontStyle.Italic; break;
            case TagType.Scale when float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float scale):
                style.FontSize = Scaled(baseSize, scale);
                break;
            case TagType.Color when value.Length > 0: style.Colour = Coloured(value); break;
            case TagType.CustomStyle when value.Length > 0 && CustomStylesList.Instance is { } list:
                var custom = list.GetStyle(value.ToString());
                style = new(custom.FontStyle, Scaled(baseSize, custom.FontScale), Coloured(custom.Colour));
                break;
        }
        return style;
    }

    /// <summary>Parses #RGB, #RGBA, #RRGGBB or #RRGGBBAA.</summary>
    public static bool TryParseHexColor(ReadOnlySpan<char> text, out Colour32 colour)
    {
        colour = default;
        if (text.Length is not (4 or 5 or 7 or 9) || text[0] != '#') return false;
        if (!uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)) return false;
        // In the short forms, each digit is doubled.
        if (text.Length < 6) value = ((value & 0xF000) << 12 | (value & 0xF00) << 8 | (value & 0xF0) << 4 | value & 0xF) * 0x11;
        if (text.Length is 4 or 7) value = value << 8 | 255;
        colour = new((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }

    /// <summary>Limits the size, whatever the markup says.</summary>
    static int Scaled(int size, float scale) => (int)Math.Clamp(size * scale, 1, Largest);

    readonly Colour32 Coloured(ReadOnlySpan<char> name) =>
        TryParseHexColor(name, out var hex) ? hex
        : MasterColourList.Instance is { } list ? Coloured(list.GetColour(name.ToString()))
        : Colour;

    readonly Colour32 Coloured(MasterColour colour) => colour.OverrideAlpha ? colour.Colour : (Colour32)colour.Colour with { A = Colour.A };
}
