namespace Quorvik.UI;

/// <summary>
/// Sets its children like words: beside each other, and in a new row when there is no room left. They slide to new places.
/// </summary>
public sealed class AnimatedFlowLayoutGroup : LayoutGroup
{
    readonly LayoutMoves m_moves;
    readonly List<(int First, int Count, float Width, float Height)> m_rows = [];

    public AnimatedFlowLayoutGroup() => m_moves = new(this);

    public float SpacingX { get; init; }
    public float SpacingY { get; init; }
    /// <summary>Rows reach from side to side, with wider gaps.</summary>
    public bool ExpandHorizontalSpacing { get; init; }
    /// <summary>Children share out what is left of their row.</summary>
    public bool ChildForceExpandWidth { get; init; }
    /// <summary>All in a row are as high as the highest.</summary>
    public bool ChildForceExpandHeight { get; init; }

    public float AnimationDuration { get => m_moves.Duration; init => m_moves.Duration = value; }
    public Ease AnimationEase { get => m_moves.Ease; init => m_moves.Ease = value; }
    public bool UseUnscaledTime { get => m_moves.UseUnscaledTime; init => m_moves.UseUnscaledTime = value; }

    public override float Min(Axis axis)
    {
        if (axis == Axis.Height) return Preferred(axis);
        return GetGreatestMinimumChildWidth() + Padding.Left + Padding.Right;
    }

    /// <summary>As high as its rows are at the width it was given.</summary>
    public override float Preferred(Axis axis)
    {
        if (axis == Axis.Width) return -1;
        FindRows();
        float height = Padding.Top + Padding.Bottom + SpacingY * Math.Max(m_rows.Count - 1, 0);
        foreach (var row in m_rows) height += row.Height;
        return height;
    }

    public override void Arrange(Axis axis)
    {
        FindRows();
        float left = (int)Alignment % 3 / 2f, top = (int)Alignment / 3 / 2f;
        float y = Padding.Top + Math.Max(Transform.Rect.Height - Preferred(Axis.Height), 0) * top;
        foreach (var row in m_rows)
        {
            if (axis == Axis.Width) ArrangeAcross(row.First, row.Count, Room - row.Width, left);
            else ArrangeDown(row.First, row.Count, y, row.Height, top);
            y += row.Height + SpacingY;
        }
    }

    protected override void Place(RectTransform child, Axis axis, float from, float size) => m_moves.AnimateChild(child, axis, from, size);

    protected override void OnDisable()
    {
        m_moves.Stop();
        base.OnDisable();
    }

    float GetGreatestMinimumChildWidth()
    {
        float widest = 0;
        foreach (var child in Children) widest = Math.Max(widest, Layout.Min(child, Axis.Width));
        return widest;
    }

    float Room => Math.Max(Transform.Rect.Width - Padding.Left - Padding.Right, 0);

    void ArrangeAcross(int first, int count, float free, float share)
    {
        bool spreads = ExpandHorizontalSpacing && count > 1 && !ChildForceExpandWidth;
        float x = Padding.Left + (spreads || ChildForceExpandWidth ? 0 : free * share), gap = SpacingX + (spreads ? free / (count - 1) : 0),
            more = ChildForceExpandWidth ? free / count : 0;
        var children = Children;
        for (int i = first; i < first + count; i++)
        {
            float width = WidthOf(children[i]) + more;
            Place(children[i], Axis.Width, Start(Axis.Width, x, width), width);
            x += width + gap;
        }
    }

    void ArrangeDown(int first, int count, float y, float rowHeight, float share)
    {
        var children = Children;
        for (int i = first; i < first + count; i++)
        {
            float height = ChildForceExpandHeight ? rowHeight : Math.Max(Layout.Preferred(children[i], Axis.Height), 0);
            Place(children[i], Axis.Height, y + (rowHeight - height) * share, height);
        }
    }

    /// <summary>From the top, or from the bottom where children stand there: then the row that isn't full is the highest.</summary>
    void FindRows()
    {
        m_rows.Clear();
        var children = Children;
        bool fromBottom = Alignment is Align.BottomLeft or Align.Bottom or Align.BottomRight;
        for (int n = 0; n < children.Count; n++)
        {
            int i = fromBottom ? children.Count - 1 - n : n;
            float width = WidthOf(children[i]), height = Math.Max(Layout.Preferred(children[i], Axis.Height), 0);
            if (m_rows.Count > 0 && m_rows[^1] is var row && row.Width + SpacingX + width <= Room + 0.01f)
                m_rows[^1] = (Math.Min(row.First, i), row.Count + 1, row.Width + SpacingX + width, Math.Max(row.Height, height));
            else m_rows.Add((i, 1, width, height));
        }
        if (fromBottom) m_rows.Reverse();
    }

    float WidthOf(RectTransform child) => Math.Clamp(Layout.Preferred(child, Axis.Width), 0, Room);
}
