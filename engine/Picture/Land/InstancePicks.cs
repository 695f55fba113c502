namespace Engine;

/// <summary>The instances chosen for one detail level. The memory is reused in every frame.</summary>
sealed class InstancePicks
{
    Instance[] m_items = new Instance[64], m_fading = new Instance[16];

    public int Count { get; private set; }
    public int FadingCount { get; private set; }
    public ReadOnlySpan<Instance> Items => m_items.AsSpan(0, Count);
    /// <summary>Instances that are fading to or from another level.</summary>
    public ReadOnlySpan<Instance> Fading => m_fading.AsSpan(0, FadingCount);

    /// <summary>Reserves memory, so that no frame has to.</summary>
    public void MakeRoom(int count)
    {
        if (m_items.Length < count) Array.Resize(ref m_items, count);
        if (m_fading.Length < count / 4) Array.Resize(ref m_fading, count / 4);
    }

    public void Clear() => Count = FadingCount = 0;

    public void Add(in Instance item)
    {
        if (Count == m_items.Length) Array.Resize(ref m_items, Count * 2);
        m_items[Count++] = item;
    }

    public void Add(ReadOnlySpan<Instance> items)
    {
        if (Count + items.Length > m_items.Length) Array.Resize(ref m_items, Math.Max(Count + items.Length, m_items.Length * 2));
        items.CopyTo(m_items.AsSpan(Count));
        Count += items.Length;
    }

    public void AddFading(in Instance item)
    {
        if (FadingCount == m_fading.Length) Array.Resize(ref m_fading, FadingCount * 2);
        m_fading[FadingCount++] = item;
    }
}
