namespace Quorvik.UI;

/// <summary>Access to the fonts that are installed on this machine.</summary>
static class SystemFonts
{
    const int Regular = 400, LeastBold = 600;

    static readonly Dictionary<string, SmartTextProFontAsset> s_fonts = [];
    static readonly (string Name, int Weight)[] s_weights =
    [
        ("Thin", 100), ("Light", 300), ("Medium", 500), ("SemiBold", LeastBold), ("ExtraBold", 800), ("Bold", 700), ("Black", 900),
    ];

    /// <summary>Loads a style by its name, such as "Bold Italic". Returns null if the family doesn't have it.</summary>
    public static Font? Load(string family, string style)
    {
        bool isItalic = style.Contains("Italic");
        int weight = Array.Find(s_weights, one => style.Contains(one.Name)) is { Name: not null } named ? named.Weight : Regular;
        // The system returns the closest match, so check that it really has the requested style.
        if (Font.System(family, weight, isItalic) is not { } font || isItalic && !font.Italic) return null;
        return weight >= LeastBold && font.Weight < LeastBold ? null : font;
    }

    /// <summary>The last resort: any installed font that contains the character.</summary>
    public static SmartTextProFontAsset? With(char letter)
    {
        foreach (var known in s_fonts.Values)
            if (known.Regular!.TryGet(letter, out _)) return known;
        // The system has no font for surrogates and private characters.
        if (char.IsSurrogate(letter) || letter is >= '\uE000' and < '\uF900' || Font.SystemWith(letter) is not { } font) return null;
        if (!s_fonts.TryGetValue(font.Family, out var family)) s_fonts[font.Family] = family = Family(font);
        return family;
    }

    static SmartTextProFontAsset Family(Font regular) => new(() => regular, () => Load(regular.Family, "Bold"),
        () => Load(regular.Family, "Italic"), () => Load(regular.Family, "Bold Italic"));
}
