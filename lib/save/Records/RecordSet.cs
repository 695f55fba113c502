using System.Collections;
using MessagePack;

namespace Quorvik.Core.KVS;

/// <summary>A set inside a saved record. Every change marks the save as modified.</summary>
public sealed class RecordSet<T> : ASaved, IReadOnlyCollection<T>
{
    readonly HashSet<T> m_items = [];

    public int Count => m_items.Count;

    /// <summary>Returns false if the item was already in the set.</summary>
    public bool Add(T item)
    {
        if (!m_items.Add(item)) return false;
        SetDirty();
        return true;
    }

    public bool Remove(T item)
    {
        if (!m_items.Remove(item)) return false;
        SetDirty();
        return true;
    }

    public void Clear()
    {
        if (Count == 0) return;
        m_items.Clear();
        SetDirty();
    }

    public bool Contains(T item) => m_items.Contains(item);

    public HashSet<T>.Enumerator GetEnumerator() => m_items.GetEnumerator();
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
            if (Codec<T>.TryRead(ref reader, out var item)) m_items.Add(item);
    }
}
