namespace Quorvik.UI;

/// <summary>
/// Arranges its children in rows and starts a new row when one is full, like words in a text. Children slide to their new positions.
/// </summary>
public sealed class AnimatedFlowLayoutGroup : LayoutGroup
{
    readonly LayoutMoves m_moves;
    readonly List<RectTransform> m_rowList = [];
    float m_layoutHeight;
    bool m_isCenter, m_isRight, m_isMiddle, m_isLower;

    public AnimatedFlowLayoutGroup() => m_moves = new(this);

    public float SpacingX { get; init; }
    public float SpacingY { get; init; }
    /// <summary>True widens the gaps so that each row fills the whole width.</summary>
    public bool ExpandHorizontalSpacing { get; init; }
    /// <summary>True widens the children so that each row fills the whole width.</summary>
    public bool ChildForceExpandWidth { get; init; }
    /// <summary>True makes all children of a row as high as the highest.</summary>
    public bool ChildForceExpandHeight { get; init; }

    public float AnimationDuration { get => m_moves.Duration; init => m_moves.Duration = value; }
    public Ease AnimationEase { get => m_moves.Ease; init => m_moves.Ease = value; }
    public bool UseUnscaledTime { get => m_moves.UseUnscaledTime; init => m_moves.UseUnscaledTime = value; }

    public override float Min(Axis axis) => axis == Axis.Width ? GetGreatestMinimumChildWidth() + Around(axis) : Preferred(axis);

    /// <summary>The height of all rows at the current width.</summary>
    public override float Preferred(Axis axis)
    {
        if (axis == Axis.Width) return -1;
        UpdateAlignmentFlags();
        return m_layoutHeight = SetLayout(null);
    }

    public override void Arrange(Axis axis)
    {
        // The cached height may belong to another width, so calculate it again.
        Preferred(Axis.Height);
        SetLayout(axis);
    }

    protected override void Place(RectTransform child, Axis axis, float from, float size) => m_moves.AnimateChild(child, axis, from, size);

    protected override void OnDisable()
    {
        m_moves.Stop();
        base.OnDisable();
    }

    void UpdateAlignmentFlags()
    {
        (m_isCenter, m_isRight) = (Share(Axis.Width) == 0.5f, Share(Axis.Width) == 1);
        (m_isMiddle, m_isLower) = (Share(Axis.Height) == 0.5f, Share(Axis.Height) == 1);
    }

    float GetGreatestMinimumChildWidth()
    {
        float widest = 0;
        foreach (var child in Children) widest = Math.Max(widest, Layout.Min(child, Axis.Width));
        return widest;
    }

    /// <summary>Arranges all rows along one axis, or only measures them if axis is null. Returns their total height.</summary>
    float SetLayout(Axis? axis)
    {
        var children = Children;
        float room = Room(Axis.Width), rowWidth = 0, rowHeight = 0, y = m_isLower ? Padding.Bottom : Padding.Top;
        m_rowList.Clear();
        for (int n = 0; n < children.Count; n++)
        {
            // If the rows are aligned to the bottom, they are filled starting there, so that the top row is the one that isn't full.
            var child = children[m_isLower ? children.Count - 1 - n : n];
            float width = WidthOf(child);
            if (m_rowList.Count > 0 && rowWidth + SpacingX + width > room + 0.01f)
            {
                if (axis is { } along) LayoutRow(rowWidth, rowHeight, CalculateRowVerticalOffset(y, rowHeight), along);
                y += rowHeight + SpacingY;
                rowWidth = rowHeight = 0;
                m_rowList.Clear();
            }
            rowWidth += m_rowList.Count > 0 ? SpacingX + width : width;
            rowHeight = Math.Max(rowHeight, HeightOf(child));
            m_rowList.Add(child);
        }
        if (axis is { } last) LayoutRow(rowWidth, rowHeight, CalculateRowVerticalOffset(y, rowHeight), last);
        return y + rowHeight + (m_isLower ? Padding.Top : Padding.Bottom);
    }

    /// <summary>The distance from the top of the group to the top of the row.</summary>
    float CalculateRowVerticalOffset(float y, float rowHeight)
    {
        float height = Transform.Rect.Height;
        return m_isLower ? height - y - rowHeight : m_isMiddle ? y + (height - m_layoutHeight) / 2 : y;
    }

    void LayoutRow(float rowWidth, float rowHeight, float y, Axis axis)
    {
        int count = m_rowList.Count;
        float free = Room(Axis.Width) - rowWidth, x = Padding.Left, gap = SpacingX, growth = 0;
        if (ChildForceExpandWidth) growth = free / count;
        else if (ExpandHorizontalSpacing && count > 1) gap += free / (count - 1);
        else if (m_isCenter) x += free / 2;
        else if (m_isRight) x += free;
        for (int n = 0; n < count; n++)
        {
            var child = m_rowList[m_isLower ? count - 1 - n : n];
            float width = WidthOf(child) + growth, height = ChildForceExpandHeight ? rowHeight : HeightOf(child);
            if (axis == Axis.Width) Place(child, axis, Start(axis, x, width), width);
            else Place(child, axis, y + (rowHeight - height) * Share(axis), height);
            x += width + gap;
        }
    }

    float WidthOf(RectTransform child) => Math.Clamp(Layout.Preferred(child, Axis.Width), 0, Math.Max(Room(Axis.Width), 0));
    static float HeightOf(RectTransform child) => Math.Max(Layout.Preferred(child, Axis.Height), 0);
}
