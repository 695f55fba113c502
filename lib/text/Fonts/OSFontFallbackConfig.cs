using Quorvik.Core.Logging;

namespace Quorvik.UI;

/// <summary>
/// Which other fonts draw the letters that our own lack. A rule names a language, or "default", and families in order of preference: those
/// that come with the game, and those of all systems, of which the ones that are not installed are passed over.
/// </summary>
public sealed class OSFontFallbackConfig(params LanguageSpecificFontFiles[] rules)
{
    const string Default = "default", Regular = "Regular";

    readonly Dictionary<FontFamily, SmartTextProFontAsset?> m_loadedFonts = [];
    readonly Dictionary<string, List<SmartTextProFontAsset>> m_osFontFallbackCache = [];

    /// <summary>Whoever remembers letters of its fonts has to forget them.</summary>
    internal event Action? Released;

    /// <summary>Shared, not to be changed.</summary>
    public List<SmartTextProFontAsset> GetOSFontFallbackList(string language)
    {
        string key = Array.Exists(rules, rule => rule.Language == language) ? language : Default;
        if (m_osFontFallbackCache.TryGetValue(key, out var fonts)) return fonts;
        m_osFontFallbackCache[key] = fonts = [];
        foreach (var rule in rules)
            if (rule.Language == key)
                foreach (var family in rule.FontFamilies)
                    if (GetOrLoadFont(family) is { } font) fonts.Add(font);
        return fonts;
    }

    /// <summary>Gives their memory back; what is shown next loads them again.</summary>
    public void ReleaseFonts()
    {
        m_loadedFonts.Clear();
        m_osFontFallbackCache.Clear();
        Released?.Invoke();
    }

    SmartTextProFontAsset? GetOrLoadFont(FontFamily family)
    {
        if (m_loadedFonts.TryGetValue(family, out var known)) return known;
        if (family.IsEmbedded)
            return m_loadedFonts[family] = new(() => Embedded(family), () => Embedded(family, "Bold") ?? Embedded(family));
        return m_loadedFonts[family] = Font.System(family.FamilyName) is { } regular ? SystemFonts.Family(regular) : null;
    }

    static Font? Embedded(FontFamily family, string style = Regular)
    {
        string file = Path.Combine(App.ContentFolder, "fonts", $"{family.FamilyName}-{style}.ttf");
        if (File.Exists(file)) return Font.Load(File.ReadAllBytes(file));
        if (style == Regular) Log.Error(LogID.UI, "[OSFontFallbackConfig] Embedded font not found at {0}", file);
        return null;
    }
}
