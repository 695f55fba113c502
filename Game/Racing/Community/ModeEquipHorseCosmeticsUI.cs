using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Lists tack for a race with a theme; matching items come first.</summary>
sealed class ModeEquipHorseCosmeticsUI : EquipHorseCosmeticsUI
{
    const float ScrollTime = 0.5f;

    static readonly Prefab s_dressUpScrollGridCategoryPrefab = Prefab.Of(DressUpHorseCosmeticScrollGridCategoryUI.Build),
        s_dressUpScrollGridNoneCategoryPrefab = Prefab.Of(static () => new Box("Group") { new ScrollGridGroup() }),
        s_owned = Prefab.Of(HorseCosmeticItemUI.BuildOwned), s_unowned = Prefab.Of(HorseCosmeticItemUI.BuildUnowned);

    /// <summary>A null entry stands for an empty slot.</summary>
    readonly List<List<HorseCosmeticDef?>> m_cosmeticListGroups = [];
    readonly List<LocalisedValue> m_cosmeticListGroupHeaders = [];

    public required NoMatchingItemsUI NoMatchingItemsUI { get; init; }
    public NPCCommunityCosmeticsScreen? ModeCosmeticsScreen { get; set; }

    TagDef? Filter => ModeCosmeticsScreen?.CurrentFilterTag is { } tag && !TagManager.IsHorseVisualTag(tag.TagID) ? tag : null;

    /// <summary>Does nothing when the item isn't in the list.</summary>
    public void ScrollToCosmetic(string cosmeticID)
    {
        for (int group = 0; group < m_cosmeticListGroups.Count; group++)
        {
            int index = m_cosmeticListGroups[group].FindIndex(cosmetic => cosmetic?.CosmeticID == cosmeticID);
            if (index < 0) continue;
            ScrollGrid.TweenScrollToGroupItemIndex(group, index, duration: ScrollTime, ease: Ease.OutCubic);
            return;
        }
    }

    public override int ScrollGridGroupCount() => m_cosmeticListGroups.Count;
    public override int ScrollGridItemCount(int groupIndex) => m_cosmeticListGroups[groupIndex].Count;
    public override Prefab ScrollGridGroupTemplate(int groupIndex) =>
        m_cosmeticListGroups[groupIndex][0] == null ? s_dressUpScrollGridNoneCategoryPrefab : s_dressUpScrollGridCategoryPrefab;
    public override Prefab ScrollGridObjectTemplate(int groupIndex, int itemIndex) =>
        m_cosmeticListGroups[groupIndex][itemIndex] is not { } cosmetic || PlayerOwnsCosmetic(cosmetic) ? s_owned : s_unowned;

    public override void UpdateScrollGridGroup(ScrollGridGroup group, int groupIndex) =>
        (group as DressUpHorseCosmeticScrollGridCategoryUI)?.Init(m_cosmeticListGroupHeaders[groupIndex]);

    public override void UpdateScrollGridObject(ScrollGridObject cell, int groupIndex, int itemIndex)
    {
        var cosmetic = m_cosmeticListGroups[groupIndex][itemIndex];
        bool isSelected = cosmetic != null && cosmetic.CosmeticID == m_currentlySelectedCosmetic?.CosmeticID;
        ((HorseCosmeticItemUI)cell).Init(this, cosmetic?.Slot ?? m_currentSlot, cosmetic, isSelected, m_preview,
            checkDressUpAvailability: false);
    }

    protected override void PopulateAllCosmeticDefs()
    {
        int level = PlayerXPManager.Instance.GetPlayerLevel();
        m_allCosmeticDefs.Clear();
        foreach (var cosmetic in HorseCosmeticManager.Instance.GetAllCosmeticDefs())
            if (cosmetic.Slot != HorseCosmeticSlot.TailAccessory && (PlayerOwnsCosmetic(cosmetic)
                || cosmetic.UnlockSource == UnlockSource.Level && level >= cosmetic.PlayerUnlockLevel)) m_allCosmeticDefs.Add(cosmetic);
    }

    protected override void RefreshCosmeticLists()
    {
        m_cosmeticListGroups.Clear();
        m_cosmeticListGroupHeaders.Clear();
        bool isAll = m_currentSlot == HorseCosmeticSlot.None;
        if (!isAll && Filter == null && CanSlotBeEmpty(m_currentSlot)) Add([null], "");
        List<HorseCosmeticDef?> matching = [], others = [];
        foreach (var cosmetic in m_allCosmeticDefs)
            if ((isAll || cosmetic.Slot == m_currentSlot) && DoesCosmeticSatisfyCurrentFilterTag(cosmetic))
                (EarnsPoints(cosmetic) ? matching : others).Add(cosmetic);
        AddSorted(matching, "dress_up.cosmetic_grid_category.bonus");
        AddSorted(others, "dress_up.cosmetic_grid_category.no_matching");
        NoMatchingItemsUI.Show(m_cosmeticListGroups.Count == 0, ScrollGrid,
            isAll ? null : $"cosmetics.horse.cosmetic_slot_name_plural_{(int)m_currentSlot:00}");
    }

    bool DoesCosmeticSatisfyCurrentFilterTag(HorseCosmeticDef cosmetic) =>
        Filter is not { } tag || TagManager.TagListHasMatchingTag(cosmetic.Tags, tag.TagID);

    bool EarnsPoints(HorseCosmeticDef cosmetic)
    {
        if (ModeCosmeticsScreen is not { } screen) return false;
        NPCCommunityManager.Instance.GetNumTagsCosmeticMeets(screen.CurrentGameMode, screen.CurrentTagList, cosmetic, out int required,
            out int bonus);
        return required + bonus > 0;
    }

    void AddSorted(List<HorseCosmeticDef?> group, string headerKey)
    {
        if (group.Count == 0) return;
        SortCosmeticsList(group);
        Add(group, headerKey);
    }

    void Add(List<HorseCosmeticDef?> group, LocalisedValue header)
    {
        m_cosmeticListGroups.Add(group);
        m_cosmeticListGroupHeaders.Add(header);
    }
}
