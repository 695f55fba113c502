namespace Quorvik.Core.KVS;

/// <summary>A set inside a saved record.</summary>
public sealed class RecordSet<T> : ASavedItems<T, HashSet<T>>
{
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

    public HashSet<T>.Enumerator GetEnumerator() => m_items.GetEnumerator();
}
