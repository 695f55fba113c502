namespace Quorvik.UI;

/// <summary>
/// A scroll view without an end; the grid beside it repeats its items. Without a grid it begins again where the content ends.
/// </summary>
public class LoopingScrollRect : ScrollView
{
    /// <summary>Whoever is so close to a place stands there, and need not go all the way round.</summary>
    const float There = 0.5f;

    bool m_isHorizontal;

    public LoopingScrollRect() => End = ScrollEnd.Free;

    /// <summary>Each time the end is passed, in either direction.</summary>
    public Action? OnLoop { get; set; }
    /// <summary>After so many units it begins again; 0 is where the content ends.</summary>
    public float MaxScrollPosition { get; private set; }

    public void SetWrappingRules(bool isHorizontal, float maxScrollPosition) =>
        (m_isHorizontal, MaxScrollPosition) = (isHorizontal, maxScrollPosition);

    /// <summary>How far it is scrolled, in units.</summary>
    public float GetScrollAbsolutePosition() => Along(Content.AnchoredPosition);

    /// <summary>Puts the content there at once; however far that is, nobody is told of a new round.</summary>
    public void SetScrollAbsolutePosition(float position)
    {
        position = Wrapped(position);
        var at = Content.AnchoredPosition;
        MoveTo(m_isHorizontal ? at with { X = Onward * position } : at with { Y = position });
    }

    /// <summary>
    /// Where to run so that a place comes into view: the shorter way, or towards a side. It may lie beyond the end; the view wraps.
    /// </summary>
    public float GetBestUnwrappedPosition(float target, Side? direction) =>
        GetBestUnwrappedPositionGeneric(target, direction is not { } side ? 0 : IsBack(side) ? 1 : -1, GetScrollAbsolutePosition());

    /// <summary>The same from any place: 1 never goes on from there, -1 never goes back, and 0 takes the shorter way.</summary>
    public float GetBestUnwrappedPositionGeneric(float target, int preferredDirection, float currPosition)
    {
        float way = Wrapped(target) - currPosition, length = Length;
        if (preferredDirection == 0) way -= length * MathF.Round(way / Math.Max(length, 1));
        else if (preferredDirection > 0 && way > There) way -= length;
        else if (preferredDirection < 0 && way < -There) way += length;
        return currPosition + way;
    }

    protected override void SetContentAnchoredPosition(Vector2 content)
    {
        float at = Along(content), jump = Wrapped(at) - at;
        var way = m_isHorizontal ? new Vector2(Onward * jump, 0) : new Vector2(0, jump);
        base.SetContentAnchoredPosition(content + way);
        if (Math.Abs(jump) <= 0.1f) return;
        Jumped(way);
        OnLoop?.Invoke();
    }

    float Length
    {
        get
        {
            if (MaxScrollPosition > 0) return MaxScrollPosition;
            var hidden = Content.Rect.Size - (View ?? Transform).Rect.Size;
            return Math.Max(m_isHorizontal ? hidden.X : hidden.Y, 0);
        }
    }

    bool IsBack(Side side) => side == Side.Top || side == (Onward < 0 ? Side.Left : Side.Right);

    float Along(Vector2 content) => m_isHorizontal ? Onward * content.X : content.Y;

    float Wrapped(float position) => Length is > 0 and var length ? position - length * MathF.Floor(position / length) : position;
}
