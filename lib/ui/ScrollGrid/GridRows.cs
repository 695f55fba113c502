namespace Quorvik.UI;

/// <summary>The position of an item: its upper left cell, the number of columns and rows that it covers, and its group.</summary>
readonly record struct ObjMeta(int X, int Y, int ColSpan, int RowSpan, int GroupIdx, int ItemIndex);

/// <summary>A row. StartY and EndY are measured in the direction of scrolling.</summary>
readonly record struct RowInfo(float StartY, float EndY, bool IsHeaderFooter)
{
    public float Middle => (StartY + EndY) / 2;
}

/// <summary>A group including its header and footer.</summary>
readonly record struct GroupMeta(float StartY, float EndY, int GroupIdx);

/// <summary>Finds a position for each item: the first free cells.</summary>
sealed class GridRows
{
    readonly List<(float Height, int Span)> m_heights = [];
    int[] m_covered = [];
    int m_highestSpan = 1;

    public List<ObjMeta> Objects { get; } = [];
    public List<RowInfo> Rows { get; } = [];
    public List<GroupMeta> Groups { get; } = [];

    public void Clear()
    {
        Objects.Clear();
        Rows.Clear();
        Groups.Clear();
        m_highestSpan = 1;
    }

    /// <summary>Adds the rows of all groups after the existing ones and returns their end.</summary>
    public float AddGridRows(AScrollGrid grid, int columns, float at)
    {
        if (m_covered.Length != columns) m_covered = new int[columns];
        for (int group = 0; group < grid.GroupCount; group++)
        {
            if (group > 0) at += grid.SpaceBetweenGroups;
            float start = at;
            at = AddBar(grid.HeaderLength(group), at) + grid.GroupLead;
            Place(grid, group);
            at = AddFinalRows(grid.RowSpacing, at);
            at = AddBar(grid.GroupTrail + grid.FooterLength(group), at);
            Groups.Add(new(start, at, group));
        }
        return at;
    }

    public void Shift(float by)
    {
        for (int i = 0; i < Rows.Count; i++) Rows[i] = Rows[i] with { StartY = Rows[i].StartY + by, EndY = Rows[i].EndY + by };
        for (int i = 0; i < Groups.Count; i++) Groups[i] = Groups[i] with { StartY = Groups[i].StartY + by, EndY = Groups[i].EndY + by };
    }

    /// <summary>From the start of the item's first row to the end of its last one.</summary>
    public (float Start, float End) Extent(in ObjMeta thing) => (Rows[thing.Y].StartY, Rows[thing.Y + thing.RowSpan - 1].EndY);

    /// <summary>
    /// Returns the rows that are visible between two positions. If there are none, the last index is lower than the first.
    /// </summary>
    public (int First, int Last) FindFirstAndLastVisibleRowIndexes(float start, float end)
    {
        int low = 0, high = Rows.Count;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (Rows[middle].EndY < start) low = middle + 1;
            else high = middle;
        }
        int first = low;
        high = Rows.Count;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (Rows[middle].StartY <= end) low = middle + 1;
            else high = middle;
        }
        return (first, low - 1);
    }

    /// <summary>Returns the items that touch these rows. If there are none, the last index is lower than the first.</summary>
    public (int First, int Last) ObjectsIn(int firstRow, int lastRow)
    {
        int first = FirstFrom(firstRow - m_highestSpan + 1), last = FirstFrom(lastRow + 1) - 1;
        while (first <= last && Objects[first].Y + Objects[first].RowSpan <= firstRow) first++;
        return (first, last);
    }

    /// <summary>Returns the row of items (no header or footer) whose middle is nearest; -1 if there is none.</summary>
    public int PickClosestRowToPosition(float position, int first, int last)
    {
        int nearest = -1;
        for (int i = Math.Max(first, 0); i <= last && i < Rows.Count; i++)
            if (!Rows[i].IsHeaderFooter
                && (nearest < 0 || Math.Abs(Rows[i].Middle - position) <= Math.Abs(Rows[nearest].Middle - position))) nearest = i;
        return nearest;
    }

    /// <summary>Returns the first item that starts in this row or later.</summary>
    int FirstFrom(int row)
    {
        int low = 0, high = Objects.Count;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (Objects[middle].Y < row) low = middle + 1;
            else high = middle;
        }
        return low;
    }

    float AddBar(float length, float at)
    {
        if (length <= 0) return at;
        Rows.Add(new(at, at + length, true));
        return at + length;
    }

    void Place(AScrollGrid grid, int group)
    {
        Array.Clear(m_covered);
        m_heights.Clear();
        int count = grid.ItemCount(group), row = 0;
        for (int item = 0; item < count; item++)
        {
            var cell = grid.CellOf(group, item);
            int columns = cell.ColumnSpan < 1 ? m_covered.Length : Math.Min(cell.ColumnSpan, m_covered.Length),
                rows = Math.Max(cell.RowSpan, 1);
            int column;
            for (; (column = FindFreeColInRowUsage(columns)) < 0; row++)
                for (int i = 0; i < m_covered.Length; i++) m_covered[i] = Math.Max(m_covered[i] - 1, 0);
            m_covered.AsSpan(column, columns).Fill(rows);
            Objects.Add(new(column, Rows.Count + row, columns, rows, group, item));
            m_highestSpan = Math.Max(m_highestSpan, rows);
            Note(row, rows, grid.LengthOf(group, item, cell) / rows);
        }
    }

    int FindFreeColInRowUsage(int span)
    {
        int free = 0;
        for (int i = 0; i < m_covered.Length; i++)
        {
            free = m_covered[i] == 0 ? free + 1 : 0;
            if (free == span) return i - span + 1;
        }
        return -1;
    }

    /// <summary>The items that cover the fewest rows determine the height of a row.</summary>
    void Note(int row, int span, float height)
    {
        while (m_heights.Count < row + span) m_heights.Add((0, int.MaxValue));
        var (known, least) = m_heights[row];
        if (span < least) m_heights[row] = (height, span);
        else if (span == least) m_heights[row] = (Math.Max(height, known), span);
    }

    float AddFinalRows(float spacing, float at)
    {
        float height = 0;
        for (int i = 0; i < m_heights.Count; i++)
        {
            // A row in which no item starts is as high as the one before it.
            if (m_heights[i].Span != int.MaxValue) height = m_heights[i].Height;
            if (i > 0) at += spacing;
            Rows.Add(new(at, at + height, false));
            at += height;
        }
        return at;
    }
}
