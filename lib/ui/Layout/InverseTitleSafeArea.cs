namespace Quorvik.UI;

/// <summary>
/// Extends a box inside a safe area to the edges of the screen again, for example for backgrounds. This game doesn't use it.
/// </summary>
public sealed class InverseTitleSafeArea : CanvasPart, IRectChanged
{
    bool m_resizingTransform;

    public Edge Edges { get; init; } = Edge.Left | Edge.Top | Edge.Right | Edge.Bottom;

    public void ForceRefresh()
    {
        Reset();
        Refresh();
    }

    protected override void OnEnable()
    {
        ForceRefresh();
        ScreenSafeAreaChecker.AddListener(SizeChanged);
    }

    protected override void OnDisable() => ScreenSafeAreaChecker.RemoveListener(SizeChanged);

    void IRectChanged.OnRectChanged() => SizeChanged();

    void SizeChanged()
    {
        if (!m_resizingTransform) Refresh();
    }

    void Reset()
    {
        Transform.Pin = Pin.Fill();
        Transform.LocalScale = Vector3.One;
    }

    void Refresh()
    {
        if (Owner.GetAbove<Canvas>()?.Root is not { } canvas || Owner.GetAbove<TitleSafeArea>() is not { } safe) return;
        m_resizingTransform = true;
        try
        {
            var (bounds, size) = (safe.GetPaddedBounds(), canvas.Size);
            Transform.Pin = Pin.Fill(new(-Out(Edge.Left, bounds.LeftOffset * size.X), -Out(Edge.Bottom, bounds.BottomOffset * size.Y),
                -Out(Edge.Right, bounds.RightOffset * size.X), -Out(Edge.Top, bounds.TopOffset * size.Y)));
        }
        finally { m_resizingTransform = false; }
    }

    float Out(Edge edge, float offset) => Edges.HasFlag(edge) ? offset : 0;

    [Flags]
    public enum Edge { Left = 1, Top = 2, Right = 4, Bottom = 8 }
}
