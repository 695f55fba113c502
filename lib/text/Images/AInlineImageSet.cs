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

    /// <summary>Where it is drawn, seen from the pen on the line.</summary>
    public Rect GetPlace(float glyphHeight)
    {
        float scale = glyphHeight / MatchingGlyphHeight, pixel = scale / Image.PixelsPerUnit;
        var from = new Vector2(Image.Padding.Left, Image.Padding.Bottom) * pixel - Size * scale * Pivot;
        return new(from.X, from.Y, Image.Area.Width * pixel, Image.Area.Height * pixel);
    }
}
