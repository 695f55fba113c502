using HarfBuzzSharp;

namespace Engine;

/// <summary>Reads kerning and character tables from a font file.</summary>
sealed class LetterShaper
{
    // Figures that stand on the base line and have equal height; no ligatures.
    static readonly Feature[] s_features = [new(new Tag('l', 'n', 'u', 'm')), new(new Tag('l', 'i', 'g', 'a'), 0)];

    readonly HarfBuzzSharp.Font m_font;
    readonly HarfBuzzSharp.Buffer m_buffer = new();
    readonly Dictionary<(int, int), float> m_kerning = [];
    readonly float m_unit;

    public LetterShaper(ReadOnlyMemory<byte> file, int index)
    {
        using var blob = Copy(file.Span);
        using var face = new Face(blob, index);
        m_font = new(face);
        m_font.SetFunctionsOpenType();
        m_unit = 1f / face.UnitsPerEm;
        // The finalisers of the library would keep the whole font file alive.
        GC.SuppressFinalize(m_font);
        GC.SuppressFinalize(m_buffer);
    }

    ~LetterShaper()
    {
        m_font?.Dispose();
        m_buffer?.Dispose();
    }

    /// <summary>The native library needs memory that doesn't move.</summary>
    static unsafe Blob Copy(ReadOnlySpan<byte> file)
    {
        fixed (byte* data = file) return new((nint)data, file.Length, MemoryMode.Duplicate);
    }

    /// <summary>The number of the glyph for a character; 0 when the font has none.</summary>
    public ushort Letter(int character)
    {
        Shape([character]);
        return (ushort)m_buffer.GlyphInfos[0].Codepoint;
    }

    public float Kerning(int left, int right)
    {
        if (m_kerning.TryGetValue((left, right), out float known)) return known;
        Shape([left, right]);
        int together = Advances();
        Shape([left]);
        int apart = Advances();
        Shape([right]);
        apart += Advances();
        return m_kerning[(left, right)] = (together - apart) * m_unit;
    }

    void Shape(ReadOnlySpan<int> characters)
    {
        m_buffer.ClearContents();
        m_buffer.AddUtf32(characters);
        m_buffer.GuessSegmentProperties();
        m_font.Shape(m_buffer, s_features);
    }

    int Advances()
    {
        int sum = 0;
        foreach (var position in m_buffer.GetGlyphPositionSpan()) sum += position.XAdvance;
        return sum;
    }
}
