/// <summary>Lists tack for a race with a theme; matching items come first.</summary>
sealed class ModeEquipHorseCosmeticsUI : EquipHorseCosmeticsUI
{
    const float ScrollTime = 0.5f;

    static readonly Prefab s_heading = Prefab.Of(ACosmeticHeadingUI.Build<DressUpHorseCosmeticScrollGridCategoryUI>);

    public required NoMatchingItemsUI NoMatchingItemsUI { get; init; }
    public NPCCommunityCosmeticsScreen? ModeCosmeticsScreen { get; set; }

    protected override Prefab Heading => s_heading;

    TagDef? Filter => ModeCosmeticsScreen?.CurrentFilterTag is { } tag && !TagManager.IsHorseVisualTag(tag.TagID) ? tag : null;

    /// <summary>Does nothing when the item isn't in the list.</summary>
    public void ScrollToCosmetic(string cosmeticID)
    {
        if (TryFind(cosmeticID, out int group, out int index))
            ScrollGrid.TweenScrollToGroupItemIndex(group, index, duration: ScrollTime, ease: Ease.OutCubic);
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
        List<HorseCosmeticDef?> nothing = [], matching = [], others = [];
        if (!ListsAllSlots && Filter == null && CanSlotBeEmpty(m_currentSlot)) nothing.Add(null);
        foreach (var cosmetic in m_allCosmeticDefs)
            if ((ListsAllSlots || cosmetic.Slot == m_currentSlot) && CosmeticTagGroups.Satisfies(cosmetic, Filter))
                (EarnsPoints(cosmetic) ? matching : others).Add(cosmetic);
        ShowGroups(NoMatchingItemsUI, (null, nothing), ("dress_up.cosmetic_grid_category.bonus", matching),
            ("dress_up.cosmetic_grid_category.no_matching", others));
    }

    bool EarnsPoints(HorseCosmeticDef cosmetic)
    {
        if (ModeCosmeticsScreen is not { } screen) return false;
        NPCCommunityManager.Instance.GetNumTagsCosmeticMeets(screen.CurrentGameMode, screen.CurrentTagList, cosmetic, out int required,
            out int bonus);
        return required + bonus > 0;
    }
}
