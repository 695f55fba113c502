using System.Diagnostics.CodeAnalysis;

namespace Quorvik.UI;

/// <summary>A family of fonts, and where letters come from that it lacks. Files are read when the first letter is asked for.</summary>
public sealed class SmartTextProFontAsset(Func<Font?> regular, Func<Font?>? bold = null, Func<Font?>? italic = null,
    Func<Font?>? boldItalic = null)
{
    readonly Lazy<Font?>?[] m_faces = [new(regular), Later(bold), Later(italic), Later(boldItalic)];
    readonly Dictionary<string, GlyphSource> m_sources = [];

    /// <summary>Asked in order before the system's fonts.</summary>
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

    /// <summary>Materials that a label can choose for its letters.</summary>
    public Dictionary<Guid, Material> MaterialPresets { get; } = [];

    /// <summary>Height of further lines, as a share of the font's: letters with signs above and below want more room.</summary>
    public float LineSpacing { get; init; } = 1;
    /// <summary>How much lower its letters stand, as a share of the line, so that they look centred with the signs above them.</summary>
    public float Drop { get; init; }

    /// <summary>Of pictures beside letters of size 1; unset, they are as high as the line above the letters' feet.</summary>
    public float? CapHeight { get; init; }

    /// <summary>A font that always has a regular face.</summary>
    public Font? Regular => m_faces[0]!.Value;

    public bool TryGetMaterialPreset(Guid guid, [NotNullWhen(true)] out Material? material) =>
        MaterialPresets.TryGetValue(guid, out material);

    /// <summary>Null when the family has no such cut.</summary>
    public Font? Face(FontStyle style) => m_faces[(int)style]?.Value;

    /// <summary>The letters of this family, with what the language's script needs beyond.</summary>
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
