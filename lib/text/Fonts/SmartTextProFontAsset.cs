using System.Diagnostics.CodeAnalysis;

namespace Quorvik.UI;

/// <summary>A font family with its fallbacks. The files are read when the first glyph is needed.</summary>
public sealed class SmartTextProFontAsset(Func<Font?> regular, Func<Font?>? bold = null, Func<Font?>? italic = null,
    Func<Font?>? boldItalic = null)
{
    readonly Lazy<Font?>?[] m_faces = [new(regular), Later(bold), Later(italic), Later(boldItalic)];
    readonly Dictionary<string, GlyphSource> m_sources = [];

    /// <summary>Searched in order, before the system's fonts.</summary>
    public List<SmartTextProFontAsset> Fallbacks { get; } = [];
    public OSFontFallbackConfig? OSFontFallback
    {
        get;
        init
        {
            field = value;
            if (value != null) value.Released += Forget;
        }
    }

    /// <summary>Materials that labels can choose for this font.</summary>
    public Dictionary<Guid, Material> MaterialPresets { get; } = [];

    /// <summary>The line height as a factor of the font's own; scripts with marks above and below the letters need more.</summary>
    public float LineSpacing { get; init; } = 1;
    /// <summary>Moves the baseline down by this part of the line height, so that letters with marks above them look centred.</summary>
    public float Drop { get; init; }

    /// <summary>The height of images in the text, relative to the font size. If not set, they are as high as the font's ascent.</summary>
    public float? CapHeight { get; init; }

    /// <summary>Null if the family has no regular style.</summary>
    public Font? Regular => m_faces[0]!.Value;

    public bool TryGetMaterialPreset(Guid guid, [NotNullWhen(true)] out Material? material) =>
        MaterialPresets.TryGetValue(guid, out material);

    /// <summary>Returns null if the family doesn't have this style.</summary>
    public Font? Face(FontStyle style) => m_faces[(int)style]?.Value;

    /// <summary>The glyphs of this family together with the fallbacks for a language.</summary>
    internal GlyphSource For(string language)
    {
        if (!m_sources.TryGetValue(language, out var source)) m_sources[language] = source = new(this, language);
        return source;
    }

    void Forget()
    {
        foreach (var source in m_sources.Values) source.Forget();
    }

    static Lazy<Font?>? Later(Func<Font?>? face) => face == null ? null : new(face);
}
