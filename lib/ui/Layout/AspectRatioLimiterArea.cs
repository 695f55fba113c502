namespace Quorvik.UI;

/// <summary>
/// Limits a box to the allowed aspect ratio, if its canvas covers the whole window. Other canvases are limited anyway. This game doesn't
/// use it.
/// </summary>
public sealed class AspectRatioLimiterArea : CanvasPart, IRectChanged
{
    bool m_refreshing;

    protected override void OnEnable()
    {
        ResetTransform();
        Refresh();
    }

    void IRectChanged.OnRectChanged()
    {
        if (!m_refreshing) Refresh();
    }

    void ResetTransform()
    {
        Transform.Pin = Pin.Fill();
        Transform.LocalScale = Vector3.One;
    }

    void Refresh()
    {
        m_refreshing = true;
        try
        {
            var root = Owner.GetAbove<Canvas>()?.Root;
            bool isLimited = root != null && (root.Kind == CanvasKind.World || !root.CoversWindow);
            var area = isLimited ? AspectRatioLimiterUtils.DEFAULT_VIRTUAL_SCREEN_RECT : AspectRatioLimiterUtils.GetVirtualScreenRect();
            Transform.Pin = Pin.Fill() with { AnchorMin = area.Min, AnchorMax = area.Max };
        }
        finally { m_refreshing = false; }
    }
}
