namespace Quorvik.UI;

/// <summary>A letter or image in a text that is being laid out.</summary>
struct TextLayoutCharData
{
    /// <summary>The index in the raw text.</summary>
    public int CharIndex;
    public char Letter;
    public int Size;
    public float Advance;
    /// <summary>The line height that it needs.</summary>
    public float Height;
    public Colour32 Colour;
    public FoundGlyph Glyph;
    /// <summary>Set for images, which have no glyph.</summary>
    public InlineImageInfo? Image;
    /// <summary>The height of the letters next to the image.</summary>
    public float GlyphHeight;

    /// <summary>True for a mark above or below the preceding letter.</summary>
    public bool IsMark;

    /// <summary>True if a line can end after it. It then needs no space at the end of the line.</summary>
    public readonly bool IsBreak => Letter is ' ' or '\t' or '\u200B';
    /// <summary>True if the line always ends after it: for a line feed and the end of the text.</summary>
    public readonly bool EndsLine => Letter is '\n' or TextEntries.EndLetter;
}
