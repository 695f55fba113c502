namespace Quorvik.UI;

/// <summary>The last resort for a letter: whatever font of the system has it.</summary>
static class SystemFonts
{
    static readonly Dictionary<string, SmartTextProFontAsset> s_fonts = [];

    public static SmartTextProFontAsset Family(Font regular) => new(() => regular, () => Bold(regular.Family),
        () => Font.System(regular.Family, italic: true) is { Italic: true } font ? font : null,
        () => Font.System(regular.Family, 700, italic: true) is { Italic: true, Weight: >= 600 } font ? font : null);

    public static SmartTextProFontAsset? With(char letter)
    {
        foreach (var known in s_fonts.Values)
            if (known.Regular!.TryGet(letter, out _)) return known;
        // Halves of a pair and private letters mean nothing to the system.
        if (char.IsSurrogate(letter) || letter is >= '\uE000' and < '\uF900' || Font.SystemWith(letter) is not { } font) return null;
        if (!s_fonts.TryGetValue(font.Family, out var family)) s_fonts[font.Family] = family = Family(font);
        return family;
    }

    /// <summary>The system answers with the nearest weight it has.</summary>
    static Font? Bold(string family) => Font.System(family, 700) is { Weight: >= 600 } font ? font : null;
}
