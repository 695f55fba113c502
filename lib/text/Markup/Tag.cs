namespace Quorvik.UI;

/// <summary>A piece of markup within a text; the places count characters of the text.</summary>
/// <param name="TagStart">Its "&lt;".</param>
/// <param name="AttributeStart">What follows its name.</param>
/// <param name="ContentStart">What follows its "&gt;".</param>
public readonly record struct Tag(TagType Type, TagMode Mode, int TagStart, int AttributeStart, int ContentStart)
{
    public override string ToString() =>
        $"[Tag type={Type} mode={Mode} tagStart={TagStart} attributeStart={AttributeStart} contentStart={ContentStart}]";
}

/// <summary>What a tag changes or stands for.</summary>
public enum TagType { Bold, Italic, Scale, Color, Image, CustomStyle, LessThan, GreaterThan, ZeroWidthSpace, NonBreakingSpace }

/// <summary>Whether a tag begins a stretch of text, ends it or stands alone.</summary>
public enum TagMode { Opening, Closing, SelfClosing }
