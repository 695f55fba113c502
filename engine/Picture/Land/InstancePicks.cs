namespace Engine;

/// <summary>Things chosen for one level of detail; the memory is used again in every frame.</summary>
sealed class InstancePicks
{
    Instance[] m_items = new Instance[64];

    public int Count { get; private set; }
    public ReadOnlySpan<Instance> Items => m_items.AsSpan(0, Count);

    public void Clear() => Count = 0;

    public void Add(in Instance item)
    {
        if (Count == m_items.Length) Grow(Count + 1);
        m_items[Count++] = item;
    }

    public void Add(ReadOnlySpan<Instance> items)
    {
        if (Count + items.Length > m_items.Length) Grow(Count + items.Length);
        items.CopyTo(m_items.AsSpan(Count));
        Count += items.Length;
    }

    void Grow(int least) => Array.Resize(ref m_items, Math.Max(least, m_items.Length * 2));
}
