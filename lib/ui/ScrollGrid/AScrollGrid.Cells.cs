namespace Quorvik.UI;

using static ScrollGridObject.Anchor;

/// <summary>The part that places the cells.</summary>
public abstract partial class AScrollGrid
{
    IReadOnlyList<ColumnPreference>? m_columnPreferences;

    /// <summary>Sets the columns directly; these have priority over ColumnProfiles.</summary>
    public void SetColumnPreferences(params IReadOnlyList<ColumnPreference> columns)
    {
        m_columnPreferences = columns;
        ResetAll(resetScrollPosition: true);
    }

    bool BeginsAtRight => Transform.BeginsAtRight;

    void IScrollGridPoolHandler<ScrollGridObject>.RepositionObject(ScrollGridObject cell, int index)
    {
        var thing = m_rows.Objects[index];
        var size = TemplateOf(thing).Sample.Get<ScrollGridObject>()!.Size;
        int first = FirstColumn(thing);
        var (across, along) = IsHorizontal ? (cell.VerticalAnchor, cell.HorizontalAnchor) : (cell.HorizontalAnchor, cell.VerticalAnchor);
        var (x, width) = Within(across, m_columns.Start(first), m_columns.End(first + thing.ColSpan - 1), Across(size));
        var (top, bottom) = m_rows.Extent(thing);
        var (y, height) = Within(along, top, bottom, Along(size));
        PositionObj((RectTransform)cell.Transform, x + RowShift(thing.Y), y, width, height);
    }

    /// <summary>Avoids a new layout of the cell if only its position changes.</summary>
    private protected void PositionObj(RectTransform at, float x, float y, float width, float height)
    {
        if (IsHorizontal) (x, y, width, height) = (y, x, height, width);
        at.AnchorMin = at.AnchorMax = BeginsAtRight ? Vector2.One : Vector2.UnitY;
        at.SizeDelta = new(width, height);
        at.AnchoredPosition = new(BeginsAtRight ? -x - width * (1 - at.Pivot.X) : x + width * at.Pivot.X, -y - height * (1 - at.Pivot.Y));
    }

    static (float At, float Size) Within(ScrollGridObject.Anchor anchor, float start, float end, float size) => anchor switch
    {
        ExpandSize => (start, end - start),
        AlignCenter => ((start + end - size) / 2, size),
        AlignEnd => (end - size, size),
        _ => (start, size),
    };

    int FirstColumn(in ObjMeta thing) => ReverseRowFill ? m_columns.Count - thing.X - thing.ColSpan : thing.X;

    /// <summary>
    /// Finds the used columns of rows that aren't full, to align them. Rows covered by an item from the row above are left out.
    /// </summary>
    void ComputeRowAlignmentOffsets()
    {
        m_rowAlignExtents.Clear();
        if (RowPartialFillAlignment == ContentAlignment.Start) return;
        for (int i = 0; i < m_rows.Rows.Count; i++) m_rowAlignExtents.Add((int.MaxValue, -1));
        foreach (var thing in m_rows.Objects)
        {
            var (first, last) = m_rowAlignExtents[thing.Y];
            int from = FirstColumn(thing);
            m_rowAlignExtents[thing.Y] = (Math.Min(first, from), Math.Max(last, from + thing.ColSpan - 1));
        }
        foreach (var thing in m_rows.Objects)
            for (int row = thing.Y + 1; row < thing.Y + thing.RowSpan; row++) m_rowAlignExtents[row] = (int.MaxValue, -1);
    }

    float RowShift(int row)
    {
        if (row >= m_rowAlignExtents.Count || m_rowAlignExtents[row] is not (var first, >= 0 and var last)) return 0;
        float before = m_columns.Start(first) - m_columns.Start(0), after = m_columns.End(m_columns.Count - 1) - m_columns.End(last);
        return (after - before) * (RowPartialFillAlignment == ContentAlignment.End ? 1 : 0.5f);
    }
}
