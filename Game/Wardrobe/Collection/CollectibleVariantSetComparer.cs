/// <summary>Sorts things with variants by name, complete ones first; things without variants like their only entry.</summary>
sealed class CollectibleVariantSetComparer : IComparer<CollectibleVariantSet>
{
    readonly CollectibleComparer m_collectibleComparer = new();
    readonly Dictionary<CollectibleVariantSet, int> m_collectedCountCache = new(ReferenceEqualityComparer.Instance);

    public int Compare(CollectibleVariantSet? x, CollectibleVariantSet? y)
    {
        if (ReferenceEquals(x, y)) return 0;
        if (x!.Count == 1 && y!.Count == 1) return m_collectibleComparer.Compare(x[0], y[0]);
        int order = IsComplete(y!).CompareTo(IsComplete(x));
        return order != 0 ? order : m_collectibleComparer.CompareNames(x[0], y![0]);
    }

    bool IsComplete(CollectibleVariantSet entry)
    {
        if (!m_collectedCountCache.TryGetValue(entry, out int count)) m_collectedCountCache[entry] = count = entry.GetCollectedCount();
        return count == entry.Count;
    }
}
