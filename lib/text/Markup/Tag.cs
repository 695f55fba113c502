namespace Quorvik.UI;

/// <summary>A tag in a text. The positions are character indices.</summary>
/// <param name="TagStart">The position of its "&lt;".</param>
/// <param name="AttributeStart">The position after its name.</param>
/// <param name="ContentStart">The position after its "&gt;".</param>
public readonly record struct Tag(TagType Type, TagMode Mode, int TagStart, int AttributeStart, int ContentStart)
{
    public override string ToString() =>
        $"[Tag type={Type} mode={Mode} tagStart={TagStart} attributeStart={AttributeStart} contentStart={ContentStart}]";
}

/// <summary>What a tag changes or inserts.</summary>
public enum TagType { Bold, Italic, Scale, Color, Image, CustomStyle, LessThan, GreaterThan, ZeroWidthSpace, NonBreakingSpace }

/// <summary>Whether a tag starts or ends a section, or stands alone.</summary>
public enum TagMode { Opening, Closing, SelfClosing }
