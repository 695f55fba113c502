namespace Quorvik.Core.KVS;

/// <summary>A list inside a saved record.</summary>
public sealed class RecordList<T> : ASavedItems<T, List<T>>, IList<T>, IReadOnlyList<T>
{
    public RecordList() { }
    public RecordList(params ReadOnlySpan<T> items) => m_items.AddRange(items);

    public bool IsReadOnly => false;

    public T this[int index]
    {
        get => m_items[index];
        set
        {
            if (EqualityComparer<T>.Default.Equals(m_items[index], value)) return;
            Release(m_items[index]);
            m_items[index] = Adopt(value);
            SetDirty();
        }
    }

    public void Add(T item) => Insert(Count, item);

    public void Insert(int index, T item)
    {
        m_items.Insert(index, Adopt(item));
        SetDirty();
    }

    public bool Remove(T item)
    {
        int index = IndexOf(item);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }

    public void RemoveAt(int index)
    {
        Release(m_items[index]);
        m_items.RemoveAt(index);
        SetDirty();
    }

    public int RemoveAll(Predicate<T> match)
    {
        int before = Count;
        for (int i = Count - 1; i >= 0; i--)
            if (match(m_items[i])) RemoveAt(i);
        return before - Count;
    }

    /// <summary>Replaces all items.</summary>
    public void Replace(IEnumerable<T> items)
    {
        T[] all = [.. items];
        Clear();
        foreach (var item in all) Add(item);
    }

    public int IndexOf(T item) => m_items.IndexOf(item);
    public T? Find(Predicate<T> match) => m_items.Find(match);
    public int FindIndex(Predicate<T> match) => m_items.FindIndex(match);
    public bool Exists(Predicate<T> match) => m_items.Exists(match);
    public void CopyTo(T[] array, int arrayIndex) => m_items.CopyTo(array, arrayIndex);

    public List<T>.Enumerator GetEnumerator() => m_items.GetEnumerator();
}
