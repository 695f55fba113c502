using Quorvik.Localisation;

namespace Quorvik.UI;

/// <summary>A text as it is drawn: markup taken out, letters joined, and the level of each; odd levels run from right to left.</summary>
sealed class BidiContext
{
    readonly List<int> m_kept = [];
    readonly List<Paragraph> m_paragraphs = [];

    /// <summary>As long as the text; what is not drawn has become NonChar.</summary>
    public char[] Text { get; private set; } = [];
    public BidiType[] BidiTypes { get; private set; } = [];
    public sbyte[] EmbeddingLevels { get; private set; } = [];
    public int Length { get; private set; }
    /// <summary>False when everything runs from left to right.</summary>
    public bool IsBidi { get; private set; }
    public IReadOnlyList<Paragraph> Paragraphs => m_paragraphs;

    public void Process(string text, List<Tag> tags, BidiMode mode, GlyphSource? glyphs = null)
    {
        Take(text, tags);
        m_paragraphs.Clear();
        IsBidi = mode != BidiMode.Off && (mode == BidiMode.RightToLeft || !UnicodeData.IsPlain(text));
        if (!IsBidi) return;
        for (int i = 0; i < Length; i++) BidiTypes[i] = Text[i] == UnicodeData.NonChar ? BidiType.BN : UnicodeData.GetBidiType(Text[i]);
        for (int start = 0; start < Length;)
        {
            int end = start;
            while (end < Length && BidiTypes[end] != BidiType.B) end++;
            end = Math.Min(end + 1, Length);
            AddParagraph(new(this, start, end), mode, glyphs);
            start = end;
        }
    }

    /// <summary>1 where lines begin at the right.</summary>
    public sbyte GetParagraphLevel(int charIndex)
    {
        foreach (var paragraph in m_paragraphs)
            if (charIndex < paragraph.End) return paragraph.ParagraphLevel;
        return m_paragraphs.Count > 0 ? m_paragraphs[^1].ParagraphLevel : (sbyte)0;
    }

    /// <summary>Tags that stand for a letter leave it in their last place.</summary>
    void Take(string text, List<Tag> tags)
    {
        Length = text.Length;
        if (Text.Length < Length)
        {
            int room = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(Length, 128));
            (Text, BidiTypes, EmbeddingLevels) = (new char[room], new BidiType[room], new sbyte[room]);
        }
        text.CopyTo(Text);
        foreach (var tag in tags)
        {
            Text.AsSpan(tag.TagStart, tag.ContentStart - tag.TagStart).Fill(UnicodeData.NonChar);
            char? letter = tag.Type == TagType.Image ? TextEntries.ImageLetter : SmartTextParser.LetterOf(tag.Type);
            Text[tag.ContentStart - 1] = letter ?? UnicodeData.NonChar;
        }
    }

    void AddParagraph(in BidiContextSegment segment, BidiMode mode, GlyphSource? glyphs)
    {
        ArabicReformatting.Process(segment);
        ThaiReformatting.Process(segment, glyphs);
        bool fromRight = mode == BidiMode.RightToLeft
            || mode == BidiMode.DetectFromText && segment.Types.IndexOfAny(BidiType.R, BidiType.AL) >= 0;
        var paragraph = new Paragraph(segment.Start, segment.End, fromRight ? (sbyte)1 : (sbyte)0);
        m_paragraphs.Add(paragraph);
        BidiEmbedding.Resolve(segment, paragraph.ParagraphLevel, m_kept);
    }
}

/// <summary>A piece of a text up to and with its line feed.</summary>
readonly record struct Paragraph(int Start, int End, sbyte ParagraphLevel);

/// <summary>The part of a text that is worked on.</summary>
readonly record struct BidiContextSegment(BidiContext Context, int Start, int End)
{
    public Span<char> Text => Context.Text.AsSpan(Start, End - Start);
    public Span<BidiType> Types => Context.BidiTypes.AsSpan(Start, End - Start);
    public Span<sbyte> Levels => Context.EmbeddingLevels.AsSpan(Start, End - Start);
}
