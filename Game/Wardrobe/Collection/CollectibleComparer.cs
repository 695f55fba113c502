using static CollectionManager;

/// <summary>
/// Sorts entries of one page and set of the collection book: owned ones first, then available ones. Create a new instance for each sorting,
/// as it caches values.
/// </summary>
sealed class CollectibleComparer : IComparer<ICollectible>
{
    readonly Dictionary<ICollectible, CollectibleState> m_stateCache = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<ICollectible, string> m_names = new(ReferenceEqualityComparer.Instance);

    public int Compare(ICollectible? x, ICollectible? y)
    {
        if (ReferenceEquals(x, y)) return 0;
        int order = StateOf(x!).CompareTo(StateOf(y!));
        if (order == 0 && x is ISortOverrideCollectible kind && y is ISortOverrideCollectible otherKind)
            order = string.Compare(kind.SortOverride, otherKind.SortOverride, StringComparison.CurrentCulture);
        if (order == 0 && BondLevelOf(x!) is { } level && BondLevelOf(y!) is { } otherLevel) order = level.CompareTo(otherLevel);
        if (order == 0 && x is IRarityCollectible piece && y is IRarityCollectible other) order = piece.Rarity.CompareTo(other.Rarity);
        return order != 0 ? order : CompareNames(x!, y!);
    }

    /// <summary>Entries with the same name always have the same order.</summary>
    public int CompareNames(ICollectible x, ICollectible y)
    {
        int order = string.Compare(NameOf(x), NameOf(y), StringComparison.CurrentCulture);
        return order != 0 ? order : string.CompareOrdinal(x.CollectibleId, y.CollectibleId);
    }

    CollectibleState StateOf(ICollectible one)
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

    /// <summary>Null for entries that aren't earned by the bond with a horse.</summary>
    static int? BondLevelOf(ICollectible one) =>
        one is ICosmeticDef { UnlockSource: UnlockSource.Bonding } cosmetic ? cosmetic.BondLevel : null;
}
