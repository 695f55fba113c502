namespace Quorvik.UI;

/// <summary>Finds the letters for one family of fonts and one language, and remembers where they were.</summary>
sealed class GlyphSource(SmartTextProFontAsset font, string language)
{
    /// <summary>Crosses out the letter before it. Few fonts have it, but a dash is the same line.</summary>
    public const char StrikeMark = '\u0336';
    const char Dash = '\u2013';

    readonly Dictionary<int, FoundGlyph> m_found = [];
    readonly HashSet<SmartTextProFontAsset> m_searched = [];

    public float LineHeight => font.Regular!.LineHeight;
    public float LineSpacing => font.LineSpacing;
    /// <summary>Where most letters lie.</summary>
    public Texture? Page => font.Regular?.Pages[0];
    public bool IsValid => font.Regular != null;

    /// <summary>Share of a line that lies above the foot of its letters.</summary>
    public float GetFontAscentRatio() => font.Regular!.Ascent / LineHeight + font.Drop;
    /// <summary>Of pictures beside letters of this size.</summary>
    public float GetCapHeight(int size) => (font.CapHeight ?? font.Regular!.Ascent) * size;

    /// <summary>False when no font has it; then nothing is drawn.</summary>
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

    /// <summary>Another form of a letter is of use only in the font that draws the letter itself.</summary>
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

    /// <summary>Fonts may name each other as fallbacks.</summary>
    FoundGlyph Search(SmartTextProFontAsset family, char letter, FontStyle style)
    {
        if (!m_searched.Add(family)) return default;
        if (family.Face(style) is { } exact && exact.TryGet(letter, out var glyph)) return new(exact, glyph, false, false);
        // Half of a bold italic is better than none.
        if (style == FontStyle.BoldAndItalic && family.Face(FontStyle.Bold) is { } bold && bold.TryGet(letter, out glyph))
            return new(bold, glyph, false, true);
        if (family.Regular is { } regular && regular.TryGet(letter, out glyph))
            return new(regular, glyph, (style & FontStyle.Bold) != 0 && regular.Weight < 600, (style & FontStyle.Italic) != 0);
        foreach (var other in family.Fallbacks)
            if (Search(other, letter, style) is { Face: not null } found) return found;
        return default;
    }
}

/// <summary>A letter, the font that has it, and what must be made up because the font has no such cut.</summary>
readonly record struct FoundGlyph(Font? Face, Glyph Glyph, bool FakesBold, bool FakesItalic)
{
    /// <summary>How much a letter that is made bold grows on each side, as a share of its field, which is two spreads deep.</summary>
    public const float Boldness = 0.1f;

    /// <summary>With room for what has grown.</summary>
    public float ComputeCharacterAdvance() => Glyph.Advance + (FakesBold && Glyph.Advance > 0 ? 2 * Boldness * 2 * Face!.Spread : 0);
}
