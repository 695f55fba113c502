namespace Engine;

/// <summary>The area that rectangular masks leave visible, in the space of a canvas. Only the sides of soft masks fade out.</summary>
readonly record struct CanvasClip(Rect Area, Rect Fading, Vector2 Softness)
{
    const float Far = 1e9f;

    static readonly Rect s_all = Rect.Between(new(-Far), new(Far));

    public static readonly CanvasClip None = new(s_all, s_all, Vector2.Zero);

    public CanvasClip Within(Rect area, Vector2 softness)
    {
        var fading = Rect.Between(
            new(softness.X > 0 ? area.X : -Far, softness.Y > 0 ? area.Y : -Far),
            new(softness.X > 0 ? area.Max.X : Far, softness.Y > 0 ? area.Max.Y : Far));
        return new(Area.Common(area), Fading.Common(fading), Vector2.Max(Softness, softness));
    }
}
