using static CollectionManager;

/// <summary>Sorts things with variants by their first variant.</summary>
sealed class CollectibleVariantSetComparer : IComparer<CollectibleVariantSet>
{
    readonly CollectibleComparer m_collectibleComparer = new();
    readonly Dictionary<CollectibleVariantSet, CollectibleState> m_states = new(ReferenceEqualityComparer.Instance);

    public int Compare(CollectibleVariantSet? x, CollectibleVariantSet? y)
    {
        if (ReferenceEquals(x, y)) return 0;
        int byState = StateOf(x!).CompareTo(StateOf(y!));
        return byState != 0 ? byState : m_collectibleComparer.CompareKinds(x![0], y![0]);
    }

    CollectibleState StateOf(CollectibleVariantSet entry)
    {
        if (!m_states.TryGetValue(entry, out var state)) m_states[entry] = state = entry.State;
        return state;
    }
}
