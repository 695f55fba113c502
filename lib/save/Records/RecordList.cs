using System.Collections;
using MessagePack;

namespace Quorvik.Core.KVS;

/// <summary>A list inside a saved record. Every change marks the save as modified.</summary>
public sealed class RecordList<T> : ASaved, IList<T>, IReadOnlyList<T>
{
    readonly List<T> m_items = [];

    public RecordList() { }
    public RecordList(params ReadOnlySpan<T> items) => m_items.AddRange(items);

    public int Count => m_items.Count;
    public bool IsReadOnly => false;

    public T this[int index]
    {
        get => m_items[index];
        set
        {
            if (EqualityComparer<T>.Default.Equals(m_items[index], value)) return;
            Leave(m_items[index]);
            m_items[index] = Enter(value);
            SetDirty();
        }
    }

    public void Add(T item) => Insert(Count, item);

    public void Insert(int index, T item)
    {
        m_items.Insert(index, Enter(item));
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
        Leave(m_items[index]);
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

    public void Clear()
    {
        if (Count == 0) return;
        foreach (var item in m_items) Leave(item);
        m_items.Clear();
        SetDirty();
    }

    /// <summary>Replaces all items.</summary>
    public void Replace(IEnumerable<T> items)
    {
        T[] all = [.. items];
        Clear();
        foreach (var item in all) Add(item);
    }

    public bool Contains(T item) => m_items.Contains(item);
    public int IndexOf(T item) => m_items.IndexOf(item);
    public T? Find(Predicate<T> match) => m_items.Find(match);
    public int FindIndex(Predicate<T> match) => m_items.FindIndex(match);
    public bool Exists(Predicate<T> match) => m_items.Exists(match);
    public void CopyTo(T[] array, int arrayIndex) => m_items.CopyTo(array, arrayIndex);

    public List<T>.Enumerator GetEnumerator() => m_items.GetEnumerator();
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => m_items.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => m_items.GetEnumerator();

    internal override void Write(ref MessagePackWriter writer)
    {
        writer.WriteArrayHeader(Count);
        foreach (var item in m_items) Codec<T>.Its.Write(ref writer, item);
    }

    internal override void Read(ref MessagePackReader reader)
    {
        if (reader.TryReadNil()) return;
        m_items.Clear();
        for (int left = reader.ReadArrayHeader(); left > 0; left--)
            if (Codec<T>.TryRead(ref reader, out var item)) m_items.Add(Enter(item));
    }

    T Enter(T item)
    {
        if (item is ASaved part) part.Owner = this;
        return item;
    }

    void Leave(T item)
    {
        if (item is ASaved part && part.Owner == this) part.Owner = null;
    }
}
