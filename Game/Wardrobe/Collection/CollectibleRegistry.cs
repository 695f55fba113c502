using System.Runtime.InteropServices;
using Quorvik.Core.Logging;

/// <summary>Finds entries of the collection book by ID, set, type and page.</summary>
sealed class CollectibleRegistry
{
    const Rarity MIN_TRAIT_RARITY = Rarity.Common, MAX_TRAIT_RARITY = Rarity.Epic;
    const string NoGene = "None";

    readonly List<ICollectible> m_allCollectibles = [], m_hiddenIfNotAcquiredCollectibles = [];
    readonly Dictionary<string, ICollectible> m_byId = [];
    readonly Dictionary<string, List<ICollectible>> m_bySetId = [];
    readonly Dictionary<CollectibleType, List<ICollectible>> m_byTypeBit = [];
    readonly Dictionary<string, HashSet<string>> m_collectibleContainerIDLookup = [];
    readonly Dictionary<string, CollectibleVisibility> m_containerVisibilityLookup = [];

    public IReadOnlyList<ICollectible> All => m_allCollectibles;
    public int AlwaysVisibleCount { get; private set; }

    /// <summary>Builds all indices again.</summary>
    public void BuildIndices(CollectionCategoriesDatabase categories)
    {
        Clear();
        foreach (var trait in BalancingManager.Get<HorseTraitTable>().Rows) AddTrait(trait);
        Add(BalancingManager.Get<HorseCosmeticDefTable>().Rows);
        Add(BalancingManager.Get<AvatarCosmeticDefTable>().Rows);
        Add(BalancingManager.Get<HorseColourTable>().Rows);
        Add(BalancingManager.Get<HorsePatternTable>().Rows);
        Add(BalancingManager.Get<HorseFaceMarkingTable>().Rows);
        Add(BalancingManager.Get<HorseLegMarkingTable>().Rows);
        Add(BalancingManager.Get<HorseDilutionTable>().Rows);
        Add(BalancingManager.Get<HorseSootyTable>().Rows);
        Add(BalancingManager.Get<HorseBlondeTable>().Rows);
        Add(BalancingManager.Get<HorseGreyPercentageTable>().Rows);
        foreach (var one in m_allCollectibles)
        {
            if (one.CollectibleType != CollectibleType.None) AddTo(m_byTypeBit, one.CollectibleType, one);
            m_collectibleContainerIDLookup[one.CollectibleId] = FindContainers(one, categories);
        }
        Log.Info(LogID.COLLECTION, "CollectibleRegistry built — {0} collectibles", m_allCollectibles.Count);
    }

    public ICollectible? GetById(string id) => m_byId.GetValueOrDefault(id);
    public IReadOnlyList<ICollectible> GetBySetId(string setId) => m_bySetId.GetValueOrDefault(setId) ?? [];
    /// <summary>Returns only entries of these types.</summary>
    public IReadOnlyList<ICollectible> GetBySetId(string setId, CollectibleType typeMask) =>
        m_bySetId.TryGetValue(setId, out var set) ? set.FindAll(one => one.CollectibleType.LiesWithin(typeMask)) : [];
    public IReadOnlyList<ICollectible> GetHiddenIfNotAcquired() => m_hiddenIfNotAcquiredCollectibles;

    /// <summary>Returns the entries ordered by type.</summary>
    public IReadOnlyList<ICollectible> GetByTypeMask(CollectibleType typeMask)
    {
        if (m_byTypeBit.TryGetValue(typeMask, out var single)) return single;
        var all = new List<ICollectible>();
        for (uint bit = 1; bit != 0; bit <<= 1)
            if (((uint)typeMask & bit) != 0 && m_byTypeBit.TryGetValue((CollectibleType)bit, out var kind)) all.AddRange(kind);
        return all;
    }

    /// <summary>Returns the categories and pages that contain an entry.</summary>
    public IReadOnlySet<string> GetContainerIds(ICollectible? collectible) =>
        m_collectibleContainerIDLookup.GetValueOrDefault(collectible?.CollectibleId ?? "") ?? [];
    public CollectibleVisibility GetContainerVisibility(string containerId) =>
        m_containerVisibilityLookup.GetValueOrDefault(containerId, CollectibleVisibility.AlwaysHidden);

    void Clear()
    {
        m_allCollectibles.Clear();
        m_hiddenIfNotAcquiredCollectibles.Clear();
        m_byId.Clear();
        m_bySetId.Clear();
        m_byTypeBit.Clear();
        m_collectibleContainerIDLookup.Clear();
        m_containerVisibilityLookup.Clear();
        AlwaysVisibleCount = 0;
    }

    void AddTrait(HorseTrait trait)
    {
        if (trait.SignatureTrait) TryAddRow(new HorseTraitRarityCollectible(trait, Rarity.Default));
        else
            for (var rarity = MIN_TRAIT_RARITY; rarity <= MAX_TRAIT_RARITY; rarity++)
                TryAddRow(new HorseTraitRarityCollectible(trait, rarity));
    }

    void Add(IReadOnlyList<ICollectible> rows)
    {
        foreach (var row in rows) TryAddRow(row);
    }

    void TryAddRow(ICollectible row)
    {
        string id = row.CollectibleId;
        if (row.Visibility is CollectibleVisibility.AlwaysHidden or CollectibleVisibility.Undefined || id is "" or NoGene) return;
        if (!m_byId.TryAdd(id, row))
        {
            Log.Error(LogID.COLLECTION, "CollectibleRegistry duplicate collectible_id '{0}' found — check the spreadsheet", id);
            return;
        }
        m_allCollectibles.Add(row);
        if (row.SetId.Length > 0) AddTo(m_bySetId, row.SetId, row);
        if (row.Visibility == CollectibleVisibility.AlwaysShow) AlwaysVisibleCount++;
        else m_hiddenIfNotAcquiredCollectibles.Add(row);
    }

    HashSet<string> FindContainers(ICollectible collectible, CollectionCategoriesDatabase categories)
    {
        var containers = new HashSet<string>();
        foreach (var category in categories.Categories)
            foreach (var page in category.Subcategories)
            {
                if (!page.ContainsItem(collectible)) continue;
                Show(category.ID);
                Show(page.ID);
            }
        return containers;

        void Show(string container)
        {
            containers.Add(container);
            ref var visibility = ref CollectionsMarshal.GetValueRefOrAddDefault(m_containerVisibilityLookup, container, out bool isKnown);
            if (!isKnown || collectible.Visibility == CollectibleVisibility.AlwaysShow) visibility = collectible.Visibility;
        }
    }

    static void AddTo<TKey>(Dictionary<TKey, List<ICollectible>> lists, TKey key, ICollectible one) where TKey : notnull
    {
        if (!lists.TryGetValue(key, out var list)) lists[key] = list = [];
        list.Add(one);
    }
}
