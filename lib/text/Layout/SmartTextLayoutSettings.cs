using Quorvik.Localisation;

namespace Quorvik.UI;

/// <summary>How one text is laid out; sizes are units of the canvas.</summary>
public sealed class SmartTextLayoutSettings
{
    internal GlyphSource? Font;
    public AInlineImageSet? ImageSet;
    public HorizontalWrapMode HorizontalOverflow;
    public VerticalWrapMode VerticalOverflow;
    public Align TextAnchor;
    public FontStyle FontStyle;
    public BidiMode BidiMode;
    public Colour32 Colour = new(255, 255, 255);
    public bool RichText = true, AlignByGeometry, CacheForInputField;
    /// <summary>Tells effects the number of each letter, by Uv1.</summary>
    public bool NumbersLetters;
    public int FontSize = 14;
    /// <summary>Height of further lines, as a share of the font's.</summary>
    public float LineSpacing = 1;
    /// <summary>The same with what the font asks for.</summary>
    public float FullLineSpacing => LineSpacing * (Font?.LineSpacing ?? 1);
    /// <summary>More room between letters, as a share of their size.</summary>
    public float CharacterSpacing;
    /// <summary>The largest size that fits is taken.</summary>
    public bool BestFit;
    public int MinSize = 10, MaxSize = 40;
    /// <summary>Breaks earlier when the last line would be shorter than this share of the box.</summary>
    public bool UnruntWordFit;
    public float UnruntRatio = 0.2f;
}
