using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>Named styles for the tag `cs`. Each sets font style, size and colour.</summary>
public sealed class CustomStylesList
{
    static readonly CustomStyle s_unknown = new("", FontStyle.Normal, 1, "");

    readonly Dictionary<string, CustomStyle> m_styles;
    readonly Dictionary<string, MasterColour> m_colours = [];

    public CustomStylesList(params IEnumerable<CustomStyle> styles) => m_styles = styles.ToDictionary(style => style.Key);

    /// <summary>Null if the game defines no such list.</summary>
    public static CustomStylesList? Instance => ConfigManager.Instance.GetConfig<CustomStylesList>();

    public IReadOnlyCollection<CustomStyle> CustomStyles => m_styles.Values;

    /// <summary>Returns a plain magenta style for unknown names, so that mistakes are noticed.</summary>
    public (FontStyle FontStyle, float FontScale, MasterColour Colour) GetStyle(string key)
    {
        var style = m_styles.GetValueOrDefault(key, s_unknown);
        if (!m_colours.TryGetValue(key, out var colour)) m_colours[key] = colour = Resolve(style.Colour);
        return (style.FontStyle, style.FontScale, colour);
    }

    /// <summary>Call this after a change of the named colours.</summary>
    public void InvalidateColourCache() => m_colours.Clear();

    static MasterColour Resolve(string colour) =>
        Style.TryParseHexColor(colour, out var hex) ? new(colour, hex)
        : colour.Length > 0 && MasterColourList.Instance is { } list ? list.GetColour(colour)
        : new("", new(1, 0, 1));
}

/// <param name="Colour">Either "#8C4726" or a name from the palette.</param>
public sealed record CustomStyle(string Key, FontStyle FontStyle, float FontScale, string Colour)
{
    public override string ToString() => Key;
}
