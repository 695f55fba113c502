namespace Quorvik.UI;

/// <summary>One letter or picture of a text that is being laid out.</summary>
struct TextLayoutCharData
{
    /// <summary>Its place in the raw text.</summary>
    public int CharIndex;
    public char Letter;
    public int Size;
    public float Advance;
    /// <summary>What the line needs for it.</summary>
    public float Height;
    public Colour32 Colour;
    public FoundGlyph Glyph;
    /// <summary>Set instead of a glyph.</summary>
    public InlineImageInfo? Image;
    /// <summary>Height of the letters beside the picture.</summary>
    public float GlyphHeight;

    /// <summary>Stands above or below the letter before it.</summary>
    public bool IsMark;

    /// <summary>A line may end with it, and it needs no room there.</summary>
    public readonly bool IsBreak => Letter is ' ' or '\t' or '\u200B';
    /// <summary>A line always ends with it: a line feed or the end of the text.</summary>
    public readonly bool EndsLine => Letter is '\n' or TextEntries.EndLetter;
}
