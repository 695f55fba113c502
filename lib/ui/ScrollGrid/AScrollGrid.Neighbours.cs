namespace Quorvik.UI;

/// <summary>The part that finds the neighbours of an item.</summary>
public abstract partial class AScrollGrid
{
    const int NoItem = -1;

    /// <summary>
    /// What follows after the last item of a row or column: nothing, the first item of the same one, or the first item of the next one.
    /// </summary>
    public enum WrapAround { None, SameRowOrColumn, IncrementDecrement }

    public int FindIndexOnUp(int fromIndex, bool wrapAround = false) => FindNextObjIndex(fromIndex, Side.Top, ModeOf(wrapAround));
    public int FindIndexOnDown(int fromIndex, bool wrapAround = false) => FindNextObjIndex(fromIndex, Side.Bottom, ModeOf(wrapAround));
    public int FindIndexOnLeft(int fromIndex, bool wrapAround = false) => FindNextObjIndex(fromIndex, Side.Left, ModeOf(wrapAround));
    public int FindIndexOnRight(int fromIndex, bool wrapAround = false) => FindNextObjIndex(fromIndex, Side.Right, ModeOf(wrapAround));

    /// <summary>Returns -1 if there is none.</summary>
    public int FindNextObjIndex(int fromObjIndex, Side direction, WrapAround wrapAround)
    {
        if (fromObjIndex < 0 || fromObjIndex >= m_rows.Objects.Count) return NoItem;
        return FindNextIndex(GetObjectGridXY(fromObjIndex), direction, wrapAround).ObjIndex;
    }

    /// <summary>The column and row of the item's first cell.</summary>
    public (int X, int Y) GetObjectGridXY(int objIndex) => (m_rows.Objects[objIndex].X, m_rows.Objects[objIndex].Y);

    /// <summary>Skips empty cells and other cells of the same item, until it finds another item or returns to the start.</summary>
    public (int ObjIndex, (int X, int Y) Cell) FindNextIndex((int X, int Y) from, Side direction, WrapAround wrapAround)
    {
        int step = direction == Side.Bottom || direction == (BeginsAtRight ? Side.Left : Side.Right) ? 1 : -1;
        bool isAlong = direction is Side.Left or Side.Right == IsHorizontal;
        if (isAlong && m_loop != null) wrapAround = WrapAround.SameRowOrColumn;
        if (!isAlong && ReverseRowFill) step = -step;
        int own = ItemAt(from);
        var cell = from;
        do
        {
            if (!(isAlong ? StepAlong(ref cell, step, wrapAround) : StepAcross(ref cell, step, wrapAround))) return (NoItem, (-1, -1));
            int found = ItemAt(cell);
            if (found != NoItem && found != own) return (found, cell);
        }
        while (cell != from);
        return (NoItem, from);
    }

    static WrapAround ModeOf(bool wrapAround) => wrapAround ? WrapAround.SameRowOrColumn : WrapAround.None;

    /// <summary>Returns false after the last cell.</summary>
    bool StepAcross(ref (int X, int Y) cell, int step, WrapAround wrapAround)
    {
        int columns = m_columns.Count, next = cell.X + step;
        if (next >= 0 && next < columns && columns > 1)
        {
            cell.X = next;
            return true;
        }
        if (wrapAround == WrapAround.None) return false;
        cell.X = Wrapped(next, columns);
        if (wrapAround == WrapAround.SameRowOrColumn) return true;
        int row = cell.Y + step;
        bool isInside = row >= 0 && row < m_trueRowCount && m_trueRowCount > 1;
        cell.Y = Wrapped(row, m_trueRowCount);
        return isInside || m_loop != null;
    }

    bool StepAlong(ref (int X, int Y) cell, int step, WrapAround wrapAround)
    {
        int next = cell.Y + step;
        if (next >= 0 && next < m_trueRowCount && m_trueRowCount > 1)
        {
            cell.Y = next;
            return true;
        }
        if (wrapAround == WrapAround.None) return false;
        cell.Y = Wrapped(next, m_trueRowCount);
        if (wrapAround == WrapAround.SameRowOrColumn) return true;
        cell.X += step;
        return cell.X >= 0 && cell.X < m_columns.Count && m_columns.Count > 1;
    }

    int ItemAt((int X, int Y) cell)
    {
        var (first, last) = m_rows.ObjectsIn(cell.Y, cell.Y);
        for (int i = first; i <= last; i++)
        {
            var thing = m_rows.Objects[i];
            if (cell.X >= thing.X && cell.X < thing.X + thing.ColSpan && cell.Y < thing.Y + thing.RowSpan) return i;
        }
        return NoItem;
    }

    static int Wrapped(int value, int count) => count <= 0 ? 0 : (value % count + count) % count;
}
