namespace Quorvik.UI;

/// <summary>Covers the parts of the window outside the allowed aspect ratio with two bars. Switched off if there are none.</summary>
public sealed class AspectRatioLimiterOverlay : Component
{
    /// <summary>The canvas must cover the whole window and contain nothing but the bars.</summary>
    public required Canvas Canvas { get; init; }
    public required Image Bar1 { get; init; }
    public required Image Bar2 { get; init; }

    /// <summary>Creates the bars for a scene.</summary>
    public static Box Build(int layer, Colour colour) => new("Bars")
    {
        new Canvas { Layer = layer, CoversWindow = true }.As(out var canvas),
        new Box("Bar") { new Image { Colour = colour }.As(out var first) },
        new Box("Bar") { new Image { Colour = colour }.As(out var second) },
        new AspectRatioLimiterOverlay { Canvas = canvas, Bar1 = first, Bar2 = second },
    };

    protected override void OnEnable()
    {
        Refresh();
        AspectRatioLimiterUtils.AddResolutionChangedListener(Refresh);
    }

    protected override void OnDisable() => AspectRatioLimiterUtils.RemoveResolutionChangedListener(Refresh);

    void Refresh()
    {
        var area = AspectRatioLimiterUtils.GetVirtualScreenRect();
        Canvas.Enabled = !AspectRatioLimiterUtils.IsNear(area.Width, 1) || !AspectRatioLimiterUtils.IsNear(area.Height, 1);
        if (!Canvas.Enabled) return;
        bool areAtSides = area.X > 0 || area.Max.X < 1;
        Place(Bar1, Vector2.Zero, areAtSides ? new(area.X, 1) : new(1, area.Y));
        Place(Bar2, areAtSides ? new(area.Max.X, 0) : new(0, area.Max.Y), Vector2.One);
    }

    static void Place(Image bar, Vector2 from, Vector2 to) => bar.Transform.Pin = Pin.Fill() with { AnchorMin = from, AnchorMax = to };
}
