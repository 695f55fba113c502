namespace Quorvik.Core;

/// <summary>Walks a list from its end and removes on the way; the list is cut once, when the scope is disposed.</summary>
public ref struct FastRemoveScope<T>(List<T> list)
{
    int m_index = list.Count, m_finalCount = list.Count;

    public bool GetNext(out T item)
    {
        bool hasMore = --m_index >= 0;
        item = hasMore ? list[m_index] : default!;
        return hasMore;
    }

    /// <summary>Once for each element, at most.</summary>
    public void RemoveCurrent() => list[m_index] = list[--m_finalCount];

    public readonly void Dispose() => list.RemoveRange(m_finalCount, list.Count - m_finalCount);
}
