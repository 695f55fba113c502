using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>
/// The lists of pieces: first those that the player owns for the current slot, then those for the second slot, then all others.
/// </summary>
abstract partial class AEquipCosmeticsUI<TSlot, TDef>
{
    protected readonly List<TDef?> m_currentlyShownOwnedCosmetics = [], m_currentlyShownSecondaryOwnedCosmetics = [],
        m_currentlyShownUnownedCosmetics = [];
    protected readonly List<TDef> m_allCosmeticDefs = [];
    protected int m_primaryCosmeticTotalCount, m_secondaryCosmeticTotalCount;

    static readonly Rank s_nothing = new(null, false, false, 0);

    readonly List<Rank> m_ranks = [];

    protected bool HasSecondaryGroup => m_currentlyShownSecondaryOwnedCosmetics.Count > 0;
    protected int UnownedGroupIndex => HasSecondaryGroup ? 2 : 1;

    public bool TryGetScrollGroupIndexOfCosmetic(TDef cosmetic, out int groupIndex, out int index)
    {
        for (groupIndex = 0; groupIndex < ScrollGridGroupCount(); groupIndex++)
        {
            index = ListOf(groupIndex).FindIndex(entry => entry?.CosmeticID == cosmetic.CosmeticID);
            if (index >= 0) return true;
        }
        groupIndex = index = -1;
        return false;
    }

    /// <summary>Scrolls to a piece that the player wants to see.</summary>
    protected void ScrollTo(TDef? cosmetic)
    {
        if (cosmetic != null && TryGetScrollGroupIndexOfCosmetic(cosmetic, out int group, out int index))
            ScrollGrid.MoveToGroupItemIndex(group, index);
        else Log.Error(LogID.UI, "Unable to locate target cosmetic in current scroll grid items");
    }

    protected virtual void RefreshCosmeticLists()
    {
        m_currentlyShownOwnedCosmetics.Clear();
        m_currentlyShownSecondaryOwnedCosmetics.Clear();
        m_currentlyShownUnownedCosmetics.Clear();
        m_primaryCosmeticTotalCount = m_secondaryCosmeticTotalCount = 0;
        bool isAll = m_currentSlot.Equals(default(TSlot));
        if (!isAll)
        {
            if (CanSlotBeEmpty(m_currentSlot)) m_currentlyShownOwnedCosmetics.Add(null);
            if (CanSlotBeEmpty(m_secondaryGroupSlot)) m_currentlyShownSecondaryOwnedCosmetics.Add(null);
        }
        foreach (var cosmetic in m_allCosmeticDefs)
        {
            var slot = cosmetic.GetSlot<TSlot>();
            if (isAll || slot.Equals(m_currentSlot))
            {
                m_primaryCosmeticTotalCount++;
                (IsListedAsOwned(cosmetic) ? m_currentlyShownOwnedCosmetics : m_currentlyShownUnownedCosmetics).Add(cosmetic);
            }
            else if (slot.Equals(m_secondaryGroupSlot))
            {
                m_secondaryCosmeticTotalCount++;
                (IsListedAsOwned(cosmetic) ? m_currentlyShownSecondaryOwnedCosmetics : m_currentlyShownUnownedCosmetics).Add(cosmetic);
            }
        }
        SortCosmeticsList(m_currentlyShownOwnedCosmetics);
        SortCosmeticsList(m_currentlyShownSecondaryOwnedCosmetics);
        SortCosmeticsList(m_currentlyShownUnownedCosmetics);
        ScrollGrid.ResetAll(resetScrollPosition: true);
    }

    public void SortCosmeticsList(List<TDef?> cosmeticsList)
    {
        int level = PlayerXPManager.Instance.GetPlayerLevel();
        bool isSubscribed = SubscriptionsManager.Instance.IsSubscribed;
        m_ranks.Clear();
        foreach (var cosmetic in cosmeticsList) m_ranks.Add(cosmetic == null ? s_nothing : RankOf(cosmetic, level, isSubscribed));
        m_ranks.Sort();
        for (int i = 0; i < m_ranks.Count; i++) cosmeticsList[i] = m_ranks[i].Cosmetic;
    }

    public virtual int ScrollGridGroupCount() => 1 + (HasSecondaryGroup ? 1 : 0) + (m_currentlyShownUnownedCosmetics.Count > 0 ? 1 : 0);
    public virtual int ScrollGridItemCount(int groupIndex) => ListOf(groupIndex).Count;
    public abstract Prefab ScrollGridGroupTemplate(int groupIndex);
    public abstract Prefab ScrollGridObjectTemplate(int groupIndex, int itemIndex);
    public abstract void UpdateScrollGridGroup(ScrollGridGroup group, int groupIndex);
    public abstract void UpdateScrollGridObject(ScrollGridObject cell, int groupIndex, int itemIndex);
    public virtual void ScrollGridGroupHidden(ScrollGridGroup group) { }
    public virtual void ScrollGridObjectHidden(ScrollGridObject cell) { }

    protected List<TDef?> ListOf(int groupIndex) =>
        groupIndex == 0 ? m_currentlyShownOwnedCosmetics
            : groupIndex < UnownedGroupIndex ? m_currentlyShownSecondaryOwnedCosmetics : m_currentlyShownUnownedCosmetics;

    /// <summary>Returns the heading of a group: its slot, and how many of how many pieces it shows.</summary>
    protected (TSlot Slot, bool IsOwned, int Count, int Total) HeaderOf(int groupIndex)
    {
        if (groupIndex >= UnownedGroupIndex)
            return (m_currentSlot, false, m_currentlyShownUnownedCosmetics.Count,
                m_primaryCosmeticTotalCount + m_secondaryCosmeticTotalCount);
        var slot = groupIndex == 0 ? m_currentSlot : m_secondaryGroupSlot;
        return (slot, true, ListOf(groupIndex).Count - (CanSlotBeEmpty(slot) ? 1 : 0),
            groupIndex == 0 ? m_primaryCosmeticTotalCount : m_secondaryCosmeticTotalCount);
    }

    bool IsListedAsOwned(TDef cosmetic) =>
        cosmetic.UnlockSource == UnlockSource.Bonding ? CheckBondUnlocked(cosmetic) : PlayerOwnsCosmetic(cosmetic);

    Rank RankOf(TDef cosmetic, int level, bool isSubscribed)
    {
        bool isOwned = PlayerOwnsCosmetic(cosmetic);
        bool isAvailable = isOwned || cosmetic.UnlockSource switch
        {
            UnlockSource.Level => level >= cosmetic.PlayerUnlockLevel && (isSubscribed || !cosmetic.SubsOnly),
            UnlockSource.Bonding => GetHorseBondLevel() >= cosmetic.BondLevel,
            _ => false,
        };
        int tags = 0;
        if (SortByHighestMatchingDressUpTagCount)
        {
            DressUpCompManager.Instance.GetNumTagsCosmeticMeetsForCurrentComp(cosmetic, out int required, out int bonus);
            tags = required + bonus;
        }
        return new(cosmetic, isAvailable, isOwned, tags);
    }

    /// <summary>
    /// Sort order: first "nothing", then the pieces that are available now, then the locked ones by the way to unlock them.
    /// </summary>
    // A class rather than a struct, so that the code for sorting can be compiled ahead of time.
    sealed record Rank(TDef? Cosmetic, bool IsAvailable, bool IsOwned, int Tags) : IComparable<Rank>
    {
        public int CompareTo(Rank? other)
        {
            if (Cosmetic is not { } a || other?.Cosmetic is not { } b) return (Cosmetic != null).CompareTo(other?.Cosmetic != null);
            if (IsAvailable != other.IsAvailable) return other.IsAvailable.CompareTo(IsAvailable);
            if (!IsAvailable && CompareLocks(a, b) is not 0 and int locks) return locks;
            int order = Comparer<TSlot>.Default.Compare(a.GetSlot<TSlot>(), b.GetSlot<TSlot>());
            if (order == 0) order = other.IsOwned.CompareTo(IsOwned);
            if (order == 0) order = other.Tags.CompareTo(Tags);
            if (order == 0) order = b.Rarity.CompareTo(a.Rarity);
            if (order == 0) order = (a.SortOrder < 0).CompareTo(b.SortOrder < 0);
            if (order == 0) order = a.SortOrder.CompareTo(b.SortOrder);
            return order != 0 ? order : string.CompareOrdinal(a.CosmeticID, b.CosmeticID);
        }

        static int CompareLocks(TDef a, TDef b) =>
            a.UnlockSource != b.UnlockSource ? a.UnlockSource.CompareTo(b.UnlockSource)
                : a.UnlockSource == UnlockSource.Bonding ? a.BondLevel.CompareTo(b.BondLevel)
                : a.PlayerUnlockLevel.CompareTo(b.PlayerUnlockLevel);
    }
}
