using System.Collections;
using MessagePack;

namespace Quorvik.Core.KVS;

/// <summary>Base class of lists and sets inside a saved record. Every change marks the save as modified.</summary>
public abstract class ASavedItems<T, TItems> : ASaved, IReadOnlyCollection<T> where TItems : ICollection<T>, new()
{
    private protected readonly TItems m_items = new();

    public int Count => m_items.Count;

    public void Clear()
    {
        if (Count == 0) return;
        foreach (var item in m_items) Release(item);
        m_items.Clear();
        SetDirty();
    }

    public bool Contains(T item) => m_items.Contains(item);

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
            if (Codec<T>.TryRead(ref reader, out var item)) m_items.Add(Adopt(item));
    }
}
