namespace Quorvik.UI;

/// <summary>A scroll view without an end; the grid beside it repeats its items.</summary>
public class LoopingScrollRect : ScrollView
{
    bool m_isHorizontal;

    public LoopingScrollRect() => End = ScrollEnd.Free;

    /// <summary>Each time the end is passed, in either direction.</summary>
    public Action? OnLoop { get; set; }
    /// <summary>After so many units it begins again.</summary>
    public float MaxScrollPosition { get; private set; }

    public void SetWrappingRules(bool isHorizontal, float maxScrollPosition) =>
        (m_isHorizontal, MaxScrollPosition) = (isHorizontal, maxScrollPosition);

    /// <summary>
    /// Where to run so that a place comes into view: the shorter way, or towards a side. It may lie beyond the end; the view wraps.
    /// </summary>
    public float GetBestUnwrappedPosition(float target, Side? direction)
    {
        float now = m_isHorizontal ? -Content.AnchoredPosition.X : Content.AnchoredPosition.Y, way = Wrapped(target) - now;
        return direction switch
        {
            Side.Left or Side.Top => now + (way > 0 ? way - MaxScrollPosition : way),
            Side.Right or Side.Bottom => now + (way < 0 ? way + MaxScrollPosition : way),
            _ => now + way - MaxScrollPosition * MathF.Round(way / Math.Max(MaxScrollPosition, 1)),
        };
    }

    protected override void Place(Vector2 content)
    {
        float at = m_isHorizontal ? -content.X : content.Y, jump = Wrapped(at) - at;
        var way = m_isHorizontal ? new Vector2(-jump, 0) : new Vector2(0, jump);
        base.Place(content + way);
        if (Math.Abs(jump) <= 0.1f) return;
        Jumped(way);
        OnLoop?.Invoke();
    }

    float Wrapped(float position) =>
        MaxScrollPosition <= 0 ? position : position - MaxScrollPosition * MathF.Floor(position / MaxScrollPosition);
}
