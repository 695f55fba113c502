namespace Quorvik.UI;

/// <summary>
/// Which of the system's fonts draw the letters that our own lack. A rule names a language, or "default", and families of all
/// systems in order of preference; those that are not installed are passed over.
/// </summary>
public sealed class OSFontFallbackConfig(params (string Language, string[] Families)[] rules)
{
    const string Default = "default";

    readonly Dictionary<string, SmartTextProFontAsset?> m_loadedFonts = [];
    readonly Dictionary<string, List<SmartTextProFontAsset>> m_osFontFallbackCache = [];

    /// <summary>Shared, not to be changed.</summary>
    public List<SmartTextProFontAsset> GetOSFontFallbackList(string language)
    {
        string key = Array.Exists(rules, rule => rule.Language == language) ? language : Default;
        if (m_osFontFallbackCache.TryGetValue(key, out var fonts)) return fonts;
        m_osFontFallbackCache[key] = fonts = [];
        foreach (var (named, families) in rules)
            if (named == key)
                foreach (string family in families)
                    if (GetOrLoadFont(family) is { } font) fonts.Add(font);
        return fonts;
    }

    SmartTextProFontAsset? GetOrLoadFont(string family)
    {
        if (m_loadedFonts.TryGetValue(family, out var known)) return known;
        return m_loadedFonts[family] = Font.System(family) is { } regular ? SystemFonts.Family(regular) : null;
    }
}
