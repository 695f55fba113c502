using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>Holds the cells of a grid. Cells that leave the view are used again for other items.</summary>
sealed class ScrollGridPool<T>(IScrollGridPoolHandler<T> handler) where T : Poolable
{
    readonly Dictionary<Prefab, List<T>> m_reusable = [];
    readonly List<(T Cell, Prefab Template)> m_left = [];
    (T? Cell, Prefab? Template)[] m_slots = [];

    /// <summary>If nothing is visible, the last index is lower than the first.</summary>
    public int FirstVisibleIdx { get; private set; }
    public int LastVisibleIdx { get; private set; } = -1;

    public T? GetVisibleObjectAtIndex(int index) => index >= FirstVisibleIdx && index <= LastVisibleIdx ? m_slots[index].Cell : null;

    /// <summary>Frees all cells, for a new set of items.</summary>
    public void Reset(int count)
    {
        for (int i = FirstVisibleIdx; i <= LastVisibleIdx; i++) Free(i);
        (FirstVisibleIdx, LastVisibleIdx) = (0, -1);
        MakeRoom(count);
    }

    /// <summary>Keeps the cells of the items, for a new layout of the same items.</summary>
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

    /// <summary>Returns all cells to the object pool, for the next grid that uses the same templates.</summary>
    public void DespawnAllObjects()
    {
        for (int i = FirstVisibleIdx; i <= LastVisibleIdx; i++)
            if (m_slots[i].Cell is { } cell && cell) Templates.Despawn(cell);
        (FirstVisibleIdx, LastVisibleIdx, m_slots) = (0, -1, []);
        foreach (var hidden in m_reusable.Values)
            foreach (var cell in hidden)
                if (cell) Templates.Despawn(cell);
        m_reusable.Clear();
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

    /// <summary>Prefers cells that have just left the view, because they don't have to be activated again.</summary>
    T? TakeLeft(Prefab template)
    {
        for (int i = 0; i < m_left.Count; i++)
            if (m_left[i].Template == template)
            {
                var cell = m_left[i].Cell;
                // Take them in order, so that after a new layout each item gets its old cell back and the selection stays.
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

/// <summary>Implemented by the grid to create and update cells.</summary>
interface IScrollGridPoolHandler<T>
{
    Transform Parent { get; }
    Prefab ObjectTemplate(int index);
    void RepositionObject(T cell, int index);
    void UpdateObject(T cell, int index);
    void HideObject(T cell);
}
