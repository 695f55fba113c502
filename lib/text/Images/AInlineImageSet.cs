namespace Quorvik.UI;

/// <summary>Pictures that the tag `img` puts into a text, by their keys.</summary>
public abstract class AInlineImageSet
{
    /// <summary>Labels that use the set are laid out again.</summary>
    public event Action? OnImageSetChanged;

    /// <summary>Null when there is none.</summary>
    public abstract InlineImageInfo? GetByKey(ReadOnlySpan<char> key);

    private protected void Changed() => OnImageSetChanged?.Invoke();
}

/// <summary>A picture in a text, and how it stands between the letters.</summary>
public sealed record InlineImageInfo(string Key, Sprite Image)
{
    /// <summary>Height of the letters beside which the picture has its own size.</summary>
    public float MatchingGlyphHeight { get; init; } = 10;
    /// <summary>The point of the picture that stands on the line, 0 to 1.</summary>
    public Vector2 Pivot { get; init; }
    /// <summary>Room after the picture, in its own units.</summary>
    public float AdvanceOffset { get; init; } = 2;
    /// <summary>Drawn in the colour of the text around it.</summary>
    public bool InheritColour { get; init; }

    /// <summary>With what was cut off around it.</summary>
    Vector2 Size => new Vector2(Image.Area.Width + Image.Padding.Left + Image.Padding.Right,
        Image.Area.Height + Image.Padding.Bottom + Image.Padding.Top) / Image.PixelsPerUnit;

    public float GetSpriteWidth(float glyphHeight) => (Size.X + AdvanceOffset) * glyphHeight / MatchingGlyphHeight;

    /// <summary>How it is drawn beside letters of this height.</summary>
    public SpriteMeshInfo GetSpriteMeshInfo(float glyphHeight)
    {
        float scale = glyphHeight / MatchingGlyphHeight, pixel = scale / Image.PixelsPerUnit;
        var size = new Vector2(Image.Area.Width, Image.Area.Height) * pixel;
        return new(new Vector2(Image.Padding.Left, Image.Padding.Bottom) * pixel - Size * scale * Pivot, size, Image.Nearest(size).OuterUv,
            InheritColour);
    }

    public override string ToString() => Key;
}

/// <summary>A picture as it stands in a text.</summary>
/// <param name="Offset">From the pen on the line to its lower left corner.</param>
/// <param name="InheritColour">In the colour of the text around it.</param>
public readonly record struct SpriteMeshInfo(Vector2 Offset, Vector2 Size, Vector4 UV, bool InheritColour);
