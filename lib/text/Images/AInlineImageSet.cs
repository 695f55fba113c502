namespace Quorvik.UI;

/// <summary>Images that texts can show with the tag `img`, by key.</summary>
public abstract class AInlineImageSet
{
    /// <summary>Raised after a change, so that labels are laid out again.</summary>
    public event Action? OnImageSetChanged;

    /// <summary>Returns null for unknown keys.</summary>
    public abstract InlineImageInfo? GetByKey(ReadOnlySpan<char> key);

    private protected void Changed() => OnImageSetChanged?.Invoke();
}

/// <summary>An image for use in texts, with its position relative to the letters.</summary>
public sealed record InlineImageInfo(string Key, Sprite Image)
{
    /// <summary>The letter height at which the image is drawn in its original size.</summary>
    public float MatchingGlyphHeight { get; init; } = 10;
    /// <summary>The point of the image that is placed on the baseline, from 0 to 1.</summary>
    public Vector2 Pivot { get; init; }
    /// <summary>Extra space after the image, in its own units.</summary>
    public float AdvanceOffset { get; init; } = 2;
    /// <summary>True draws the image in the colour of the surrounding text.</summary>
    public bool InheritColour { get; init; }

    /// <summary>Includes the transparent border that was cut off in the atlas.</summary>
    Vector2 Size => new Vector2(Image.Area.Width + Image.Padding.Left + Image.Padding.Right,
        Image.Area.Height + Image.Padding.Bottom + Image.Padding.Top) / Image.PixelsPerUnit;

    public float GetSpriteWidth(float glyphHeight) => (Size.X + AdvanceOffset) * glyphHeight / MatchingGlyphHeight;

    /// <summary>Returns size and position of the image for a letter height.</summary>
    public SpriteMeshInfo GetSpriteMeshInfo(float glyphHeight)
    {
        float scale = glyphHeight / MatchingGlyphHeight, pixel = scale / Image.PixelsPerUnit;
        var size = new Vector2(Image.Area.Width, Image.Area.Height) * pixel;
        return new(new Vector2(Image.Padding.Left, Image.Padding.Bottom) * pixel - Size * scale * Pivot, size, Image.Nearest(size).OuterUv,
            InheritColour);
    }

    public override string ToString() => Key;
}

/// <summary>Position and size of an image in a text.</summary>
/// <param name="Offset">From the current position on the baseline to the lower left corner.</param>
/// <param name="InheritColour">True uses the colour of the surrounding text.</param>
public readonly record struct SpriteMeshInfo(Vector2 Offset, Vector2 Size, Vector4 UV, bool InheritColour);
