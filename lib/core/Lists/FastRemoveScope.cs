namespace Quorvik.Core;

/// <summary>
/// Iterates over a list from its end and allows removing elements. The list is shortened once, when the scope is disposed. This game
/// doesn't use it.
/// </summary>
public ref struct FastRemoveScope<T>(List<T> list)
{
    int m_index = list.Count, m_finalCount = list.Count;

    public bool GetNext(out T item)
    {
        bool hasMore = --m_index >= 0;
        item = hasMore ? list[m_index] : default!;
        return hasMore;
    }

    /// <summary>May be called once per element.</summary>
    public void RemoveCurrent() => list[m_index] = list[--m_finalCount];

    public readonly void Dispose() => list.RemoveRange(m_finalCount, list.Count - m_finalCount);
}
