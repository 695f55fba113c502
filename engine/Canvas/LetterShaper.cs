using HarfBuzzSharp;

namespace Engine;

/// <summary>Reads character tables, kerning and the places of marks from a font file.</summary>
sealed class LetterShaper
{
    /// <summary>Marks a character that only influences the form of the next one.</summary>
    const int NoLetter = int.MaxValue;

    // Figures that stand on the base line and have equal height; no ligatures.
    static readonly Feature[] s_features = [new(new Tag('l', 'n', 'u', 'm')), new(new Tag('l', 'i', 'g', 'a'), 0)];

    readonly HarfBuzzSharp.Font m_font;
    readonly HarfBuzzSharp.Buffer m_buffer = new();
    readonly Dictionary<int, ushort> m_letters = [];
    readonly Dictionary<(int, int), float> m_kerning = [];
    readonly float m_unit;

    public LetterShaper(ReadOnlyMemory<byte> file, int index)
    {
        using var blob = Copy(file.Span);
        using var face = new Face(blob, index);
        m_font = new(face);
        m_font.SetFunctionsOpenType();
        // Tells for each glyph to which character it belongs, also for marks.
        m_buffer.ClusterLevel = ClusterLevel.Characters;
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
        if (m_letters.TryGetValue(character, out ushort known)) return known;
        Shape([character]);
        uint glyph = m_buffer.GetGlyphInfoSpan()[0].Codepoint;
        // Shaping divides the Thai vowel am into two glyphs, but fonts also have one for the whole vowel.
        if (m_buffer.Length > 1 && m_font.TryGetNominalGlyph(character, out uint whole)) glyph = whole;
        return m_letters[character] = (ushort)glyph;
    }

    /// <summary>
    /// Finds the glyphs of a letter and its marks, and their places relative to the pen before the letter. Count is the number of glyphs
    /// that a character consists of; it is 0 if the font draws the character as a part of another one.
    /// </summary>
    public (ushort Glyph, Vector2 Place, int Count)[] Marked(ReadOnlySpan<char> letters)
    {
        m_buffer.ClearContents();
        m_buffer.ContentType = ContentType.Unicode;
        AddMarked(letters);
        m_buffer.GuessSegmentProperties();
        m_font.Shape(m_buffer, s_features);
        var found = new (ushort Glyph, Vector2 Place, int Count)[letters.Length];
        var glyphs = m_buffer.GetGlyphInfoSpan();
        var positions = m_buffer.GetGlyphPositionSpan();
        int pen = 0;
        for (int i = 0; i < glyphs.Length; i++)
        {
            var place = new Vector2(pen + positions[i].XOffset, positions[i].YOffset) * m_unit;
            int letter = (int)glyphs[i].Cluster;
            if (letter != NoLetter) found[letter] = ((ushort)glyphs[i].Codepoint, place, found[letter].Count + 1);
            pen += positions[i].XAdvance;
        }
        return found;
    }

    /// <summary>
    /// Separates a joined lam and alef again, because fonts only know the places of marks on them if they join the two themselves.
    /// </summary>
    void AddMarked(ReadOnlySpan<char> letters)
    {
        const char LamAlef = '\uFEFB', FinalLamAlef = '\uFEFC', Lam = '\u0644', Alef = '\u0627', Madda = '\u0653', Joiner = '\u200D';
        int next = 0;
        if (letters[0] is LamAlef or FinalLamAlef)
        {
            if (letters[0] == FinalLamAlef) m_buffer.Add(Joiner, NoLetter);
            m_buffer.Add(Lam, 0);
            for (next = 1; next < letters.Length && letters[next] < Madda; next++) m_buffer.Add(letters[next], next);
            // A madda or hamza belongs to the alef.
            m_buffer.Add(Alef, next < letters.Length ? next : 0);
        }
        for (; next < letters.Length; next++) m_buffer.Add(letters[next], next);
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
