namespace Quorvik.UI;

/// <summary>Finds the glyphs for one font family and one language, and caches the results.</summary>
sealed class GlyphSource(SmartTextProFontAsset font, string language)
{
    /// <summary>Strikes through the preceding letter. Few fonts contain this character, so it is drawn with a dash.</summary>
    public const char StrikeMark = '\u0336';
    const char Dash = '\u2013';

    readonly Dictionary<int, FoundGlyph> m_found = [];
    readonly HashSet<SmartTextProFontAsset> m_searched = [];

    public float LineHeight => font.Regular!.LineHeight;
    public float LineSpacing => font.LineSpacing;
    /// <summary>The texture that contains most of the glyphs.</summary>
    public Texture? Page => font.Regular?.Pages[0];
    public bool IsValid => font.Regular != null;

    /// <summary>The part of the line height that lies above the baseline.</summary>
    public float GetFontAscentRatio() => font.Regular!.Ascent / LineHeight + font.Drop;
    /// <summary>The height of images in a text of this font size.</summary>
    public float GetCapHeight(int size) => (font.CapHeight ?? font.Regular!.Ascent) * size;

    /// <summary>Returns false if no font contains the character; nothing is drawn then.</summary>
    public bool TryGet(char letter, FontStyle style, out FoundGlyph glyph)
    {
        int key = letter << 2 | (int)style;
        if (!m_found.TryGetValue(key, out glyph)) m_found[key] = glyph = Find(letter == StrikeMark ? Dash : letter, style);
        return glyph.Face != null;
    }

    public void Forget()
    {
        m_found.Clear();
        m_searched.Clear();
    }

    /// <summary>Checks the font that draws the letter itself, because a form from another font wouldn't fit.</summary>
    public bool HasForm(char letter, char form) =>
        TryGet(letter, FontStyle.Normal, out var found) && found.Face!.TryGet(form, out _);

    FoundGlyph Find(char letter, FontStyle style)
    {
        m_searched.Clear();
        if (Search(font, letter, style) is { Face: not null } own) return own;
        if (font.OSFontFallback is { } fallback)
            foreach (var other in fallback.GetOSFontFallbackList(language))
                if (Search(other, letter, style) is { Face: not null } found) return found;
        return SystemFonts.With(letter) is { } last ? Search(last, letter, style) : default;
    }

    /// <summary>Remembers the families already searched, because fonts can name each other as fallbacks.</summary>
    FoundGlyph Search(SmartTextProFontAsset family, char letter, FontStyle style)
    {
        if (!m_searched.Add(family)) return default;
        if (family.Face(style) is { } exact && exact.TryGet(letter, out var glyph)) return new(exact, glyph, false, false);
        // If there is no bold italic, use bold and slant it.
        if (style == FontStyle.BoldAndItalic && family.Face(FontStyle.Bold) is { } bold && bold.TryGet(letter, out glyph))
            return new(bold, glyph, false, true);
        if (family.Regular is { } regular && regular.TryGet(letter, out glyph))
            return new(regular, glyph, (style & FontStyle.Bold) != 0 && regular.Weight < 600, (style & FontStyle.Italic) != 0);
        foreach (var other in family.Fallbacks)
            if (Search(other, letter, style) is { Face: not null } found) return found;
        return default;
    }
}

/// <summary>
/// A glyph and the font that contains it. FakesBold and FakesItalic tell which style has to be simulated because the font doesn't have
/// it.
/// </summary>
readonly record struct FoundGlyph(Font? Face, Glyph Glyph, bool FakesBold, bool FakesItalic)
{
    /// <summary>
    /// How much simulated bold widens a letter on each side, as a fraction of the distance field (which is two spreads wide).
    /// </summary>
    public const float Boldness = 0.1f;

    /// <summary>Includes the extra width of simulated bold.</summary>
    public float ComputeCharacterAdvance() => Glyph.Advance + (FakesBold && Glyph.Advance > 0 ? 2 * Boldness * 2 * Face!.Spread : 0);
}
