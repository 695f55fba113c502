using Quorvik.Core.Logging;

namespace Quorvik.UI;

/// <summary>Finds the pixel of an image's sprite that lies under a point of the screen.</summary>
static class SpritePoints
{
    /// <summary>The size of a sprite with what was cut off around it, in pixels.</summary>
    public static Vector2 SizeOf(Sprite sprite) => new(sprite.Area.Width + sprite.Padding.Left + sprite.Padding.Right,
        sprite.Area.Height + sprite.Padding.Bottom + sprite.Padding.Top);

    /// <summary>Measured from the outer edge of that.</summary>
    public static Insets BorderOf(Sprite sprite)
    {
        var (border, cut) = (sprite.Border, sprite.Padding);
        return new(border.Left + cut.Left, border.Bottom + cut.Bottom, border.Right + cut.Right, border.Top + cut.Top);
    }

    /// <summary>Two borders that need more room than there is meet where they would, and leave nothing between them.</summary>
    public static Insets AdjustBorders(Insets border, Vector2 room)
    {
        float x = Fit(border.Left + border.Right, room.X), y = Fit(border.Bottom + border.Top, room.Y);
        return new(border.Left * x, border.Bottom * y, border.Right * x, border.Top * y);

        static float Fit(float borders, float room) => borders > room && borders != 0 ? room / borders : 1;
    }

    /// <summary>In shares of the visible part of the sprite; null beside the image.</summary>
    public static Vector2? Under(Image image, Sprite sprite, float unitsPerPixel, bool isSliced, Vector2 screen)
    {
        if (!image.Transform.FromScreen(screen, out var local)) return null;
        var rect = image.Transform.Rect;
        var (at, size, border) = (local - rect.Min, SizeOf(sprite), BorderOf(sprite));
        if (isSliced)
        {
            var shown = AdjustBorders(border * unitsPerPixel, rect.Size);
            at = new(Sliced(at.X, rect.Width, size.X, shown.Left, shown.Right, border.Left, border.Right),
                Sliced(at.Y, rect.Height, size.Y, shown.Bottom, shown.Top, border.Bottom, border.Top));
        }
        else at *= size / Vector2.Max(rect.Size, new(float.Epsilon));
        var area = new Vector2(sprite.Area.Width, sprite.Area.Height);
        return Vector2.Clamp((at - new Vector2(sprite.Padding.Left, sprite.Padding.Bottom)) / area, Vector2.Zero, Vector2.One);
    }

    /// <summary>Whether the sprite is solid enough there. Where nobody can tell, it is.</summary>
    public static bool IsSolid(Image image, Sprite sprite, Vector2 share, float threshold)
    {
        try
        {
            var place = new Vector2(sprite.Area.X, sprite.Area.Y) + share * new Vector2(sprite.Area.Width, sprite.Area.Height);
            return sprite.AlphaAt(place / new Vector2(sprite.Texture.Width, sprite.Texture.Height)) >= threshold;
        }
        catch (InvalidOperationException error)
        {
            Log.Error(LogID.UI, "Using alphaHitTestMinimumThreshold greater than 0 on Image whose sprite texture cannot be read. "
                + error.Message + " Also make sure to disable sprite packing for this sprite.");
            return true;
        }
    }

    static float Sliced(float at, float room, float size, float shownFirst, float shownLast, float first, float last)
    {
        if (at < shownFirst) return shownFirst > 0 ? at * first / shownFirst : at;
        if (at > room - shownLast) return size - (shownLast > 0 ? (room - at) * last / shownLast : room - at);
        float between = room - shownFirst - shownLast;
        return first + (size - first - last) * (between > 0 ? Math.Clamp((at - shownFirst) / between, 0, 1) : 0);
    }
}
