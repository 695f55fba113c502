using Quorvik.Localisation;

namespace Quorvik.UI;

/// <summary>The settings for laying out a text. Sizes are in canvas units.</summary>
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
    /// <summary>True writes the number of each letter to Uv1, for effects that animate single letters.</summary>
    public bool NumbersLetters;
    public int FontSize = 14;
    /// <summary>The size in a window of this size; small letters shrink less than everything else.</summary>
    internal int ShownSize => SmallLetters.Shown(FontSize);
    /// <summary>The line height as a factor of the font's own.</summary>
    public float LineSpacing = 1;
    /// <summary>Includes the factor that the font defines itself.</summary>
    public float FullLineSpacing => LineSpacing * (Font?.LineSpacing ?? 1);
    /// <summary>Extra space between letters, relative to the font size.</summary>
    public float CharacterSpacing;
    /// <summary>True uses the largest size between MinSize and MaxSize at which the text fits.</summary>
    public bool BestFit;
    public int MinSize = 10, MaxSize = 40;
    /// <summary>True breaks lines earlier if the last line would be shorter than UnruntRatio of the box.</summary>
    public bool UnruntWordFit;
    public float UnruntRatio = 0.2f;
}
