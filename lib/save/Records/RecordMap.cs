using System.Collections;
using System.Diagnostics.CodeAnalysis;
using MessagePack;

namespace Quorvik.Core.KVS;

/// <summary>A dictionary inside a saved record. Every change marks the save as modified.</summary>
public sealed class RecordMap<TKey, TValue> : ASaved, IReadOnlyDictionary<TKey, TValue> where TKey : notnull
{
    readonly Dictionary<TKey, TValue> m_items = [];

    public int Count => m_items.Count;
    public Dictionary<TKey, TValue>.KeyCollection Keys => m_items.Keys;
    public Dictionary<TKey, TValue>.ValueCollection Values => m_items.Values;
    IEnumerable<TKey> IReadOnlyDictionary<TKey, TValue>.Keys => m_items.Keys;
    IEnumerable<TValue> IReadOnlyDictionary<TKey, TValue>.Values => m_items.Values;

    public TValue this[TKey key]
    {
        get => m_items[key];
        set
        {
            if (m_items.TryGetValue(key, out var old))
            {
                if (EqualityComparer<TValue>.Default.Equals(old, value)) return;
                Release(old);
            }
            m_items[key] = Adopt(value);
            SetDirty();
        }
    }

    /// <summary>Throws if the key exists, so that nothing is overwritten by mistake.</summary>
    public void Add(TKey key, TValue value)
    {
        m_items.Add(key, value);
        Adopt(value);
        SetDirty();
    }

    /// <summary>Replaces all entries.</summary>
    public void Replace(IEnumerable<KeyValuePair<TKey, TValue>> items)
    {
        KeyValuePair<TKey, TValue>[] all = [.. items];
        Clear();
        foreach (var (key, value) in all) this[key] = value;
    }

    public bool Remove(TKey key)
    {
        if (!m_items.Remove(key, out var value)) return false;
        Release(value);
        SetDirty();
        return true;
    }

    public void Clear()
    {
        if (Count == 0) return;
        foreach (var value in m_items.Values) Release(value);
        m_items.Clear();
        SetDirty();
    }

    public bool ContainsKey(TKey key) => m_items.ContainsKey(key);
    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => m_items.TryGetValue(key, out value);

    public Dictionary<TKey, TValue>.Enumerator GetEnumerator() => m_items.GetEnumerator();
    IEnumerator<KeyValuePair<TKey, TValue>> IEnumerable<KeyValuePair<TKey, TValue>>.GetEnumerator() => m_items.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => m_items.GetEnumerator();

    internal override void Write(ref MessagePackWriter writer)
    {
        writer.WriteMapHeader(Count);
        foreach (var (key, value) in m_items)
        {
            Codec<TKey>.Its.Write(ref writer, key);
            Codec<TValue>.Its.Write(ref writer, value);
        }
    }

    internal override void Read(ref MessagePackReader reader)
    {
        if (reader.TryReadNil()) return;
        m_items.Clear();
        for (int left = reader.ReadMapHeader(); left > 0; left--)
        {
            bool hasKey = Codec<TKey>.TryRead(ref reader, out var key);
            if (Codec<TValue>.TryRead(ref reader, out var value) && hasKey) m_items[key!] = Adopt(value);
        }
    }
}
