using static CollectionManager;

/// <summary>
/// Sorts the entries of the collection book: owned ones first, then available ones. Create a new instance for each sorting, as it caches
/// values.
/// </summary>
sealed class CollectibleComparer : IComparer<ICollectible>
{
    readonly Dictionary<ICollectible, CollectibleState> m_stateCache = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<ICollectible, string> m_names = new(ReferenceEqualityComparer.Instance);

    public int Compare(ICollectible? x, ICollectible? y)
    {
        if (ReferenceEquals(x, y)) return 0;
        int byState = StateOf(x!).CompareTo(StateOf(y!));
        return byState != 0 ? byState : CompareKinds(x!, y!);
    }

    /// <summary>Compares without regard to what the player owns.</summary>
    public int CompareKinds(ICollectible x, ICollectible y)
    {
        int order = string.CompareOrdinal(OverrideOf(x), OverrideOf(y));
        if (order == 0) order = BondLevelOf(x).CompareTo(BondLevelOf(y));
        if (order == 0) order = RarityOf(x).CompareTo(RarityOf(y));
        if (order == 0) order = string.Compare(NameOf(x), NameOf(y), StringComparison.CurrentCulture);
        return order != 0 ? order : string.CompareOrdinal(x.CollectibleId, y.CollectibleId);
    }

    public CollectibleState StateOf(ICollectible one)
    {
        if (!m_stateCache.TryGetValue(one, out var state))
            m_stateCache[one] = state = CollectionManager.Instance.GetState(one.CollectibleId);
        return state;
    }

    string NameOf(ICollectible one)
    {
        if (!m_names.TryGetValue(one, out string? name)) m_names[one] = name = one.GetLocalisedName();
        return name;
    }

    static int BondLevelOf(ICollectible one) =>
        one is ICosmeticDef { UnlockSource: UnlockSource.Bonding } cosmetic ? cosmetic.BondLevel : 0;
    static Rarity RarityOf(ICollectible one) => (one as IRarityCollectible)?.Rarity ?? Rarity.Undefined;
    static string OverrideOf(ICollectible one) => (one as ISortOverrideCollectible)?.SortOverride ?? "";
}
