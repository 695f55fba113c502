using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>The cells of a grid: a few go from item to item while the view moves.</summary>
sealed class ScrollGridPool<T>(IScrollGridPoolHandler<T> handler) where T : Poolable
{
    readonly Dictionary<Prefab, List<T>> m_reusable = [];
    readonly List<(T Cell, Prefab Template)> m_left = [];
    (T? Cell, Prefab? Template)[] m_slots = [];

    /// <summary>The last comes before the first when nothing is visible.</summary>
    public int FirstVisibleIdx { get; private set; }
    public int LastVisibleIdx { get; private set; } = -1;

    public T? GetVisibleObjectAtIndex(int index) => index >= FirstVisibleIdx && index <= LastVisibleIdx ? m_slots[index].Cell : null;

    /// <summary>For another number of items; all cells are free.</summary>
    public void Reset(int count)
    {
        for (int i = FirstVisibleIdx; i <= LastVisibleIdx; i++) Free(i);
        (FirstVisibleIdx, LastVisibleIdx) = (0, -1);
        MakeRoom(count);
    }

    /// <summary>For the same items in another order of rows: cells stay with them.</summary>
    public void ResizeVisibleArray(int count)
    {
        for (; LastVisibleIdx >= Math.Max(count, FirstVisibleIdx); LastVisibleIdx--) Free(LastVisibleIdx);
        MakeRoom(count);
    }

    public void UpdateVisibleObjects(int first, int last, bool reposition)
    {
        for (int i = FirstVisibleIdx; i <= LastVisibleIdx; i++)
            if (i < first || i > last) Free(i);
        int firstKept = Math.Max(first, FirstVisibleIdx), lastKept = Math.Min(last, LastVisibleIdx);
        (FirstVisibleIdx, LastVisibleIdx) = (first, last);
        for (int i = first; i <= last; i++)
            if (i < firstKept || i > lastKept) Fill(i);
            else if (reposition && m_slots[i].Cell is { } cell) handler.RepositionObject(cell, i);
        HideRest();
    }

    void MakeRoom(int count)
    {
        if (m_slots.Length < count) Array.Resize(ref m_slots, Math.Max(count, m_slots.Length * 2));
    }

    void Free(int index)
    {
        if (m_slots[index] is ({ } cell, { } template)) m_left.Add((cell, template));
        m_slots[index] = default;
    }

    void Fill(int index)
    {
        var template = handler.ObjectTemplate(index);
        var cell = TakeLeft(template) ?? TakeHidden(template) ?? Templates.Spawn<T>(template, handler.Parent);
        if (cell == null) return;
        m_slots[index] = (cell, template);
        cell.Owner.Active = true;
        handler.RepositionObject(cell, index);
        handler.UpdateObject(cell, index);
    }

    /// <summary>One that has just left the view needs no waking.</summary>
    T? TakeLeft(Prefab template)
    {
        for (int i = 0; i < m_left.Count; i++)
            if (m_left[i].Template == template)
            {
                var cell = m_left[i].Cell;
                // In order: what is only laid out anew keeps its cells, and the selection its place.
                m_left.RemoveAt(i);
                return cell;
            }
        return null;
    }

    T? TakeHidden(Prefab template) => m_reusable.TryGetValue(template, out var hidden) && hidden.Count > 0 ? hidden.PopLast() : null;

    void HideRest()
    {
        foreach (var (cell, template) in m_left)
        {
            cell.Owner.Active = false;
            handler.HideObject(cell);
            if (!m_reusable.TryGetValue(template, out var hidden)) m_reusable[template] = hidden = [];
            hidden.Add(cell);
        }
        m_left.Clear();
    }
}

/// <summary>What a grid does with its cells.</summary>
interface IScrollGridPoolHandler<T>
{
    Transform Parent { get; }
    Prefab ObjectTemplate(int index);
    void RepositionObject(T cell, int index);
    void UpdateObject(T cell, int index);
    void HideObject(T cell);
}
