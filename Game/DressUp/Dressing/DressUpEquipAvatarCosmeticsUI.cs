using Quorvik.UI;

/// <summary>Selects clothes for a copy of the player's avatar.</summary>
sealed class DressUpEquipAvatarCosmeticsUI : EquipAvatarCosmeticsUI
{
    static readonly Prefab s_header = Prefab.Of(DressUpAvatarCosmeticScrollGridCategoryUI.Build),
        s_owned = Prefab.Of(AvatarCosmeticItemUI.BuildOwned), s_unowned = Prefab.Of(AvatarCosmeticItemUI.BuildUnowned);

    readonly CosmeticTagGroups<AvatarCosmeticDef> m_groups = new();
    bool m_isDressed;

    /// <summary>The argument says whether something was put on.</summary>
    public event Action<bool>? OnCosmeticsChanged;

    public required NoMatchingItemsUI NoMatchingItemsUI { get; init; }
    public DressUpCompDressUpScreen? DressUpScreen { get; set; }

    /// <summary>Called for each new competition.</summary>
    public void Reset() => m_isDressed = false;

    public override void Init(ASelectCosmeticsScreen screen)
    {
        base.Init(screen);
        foreach (var button in CategoryButtons)
            button.Owner.Active = button.SlotType == AvatarCosmeticSlot.None || CanChange(button.SlotType);
    }

    public override int ScrollGridGroupCount() => m_groups.Groups.Count;
    public override int ScrollGridItemCount(int groupIndex) => m_groups.Groups[groupIndex].Count;
    public override Prefab ScrollGridGroupTemplate(int groupIndex) => s_header;
    public override Prefab ScrollGridObjectTemplate(int groupIndex, int itemIndex) =>
        m_groups.Groups[groupIndex][itemIndex] is not { } cosmetic || PlayerOwnsCosmetic(cosmetic) ? s_owned : s_unowned;

    public override void UpdateScrollGridGroup(ScrollGridGroup group, int groupIndex) =>
        ((DressUpAvatarCosmeticScrollGridCategoryUI)group).Init(m_groups.Headers[groupIndex]);

    public override void UpdateScrollGridObject(ScrollGridObject cell, int groupIndex, int itemIndex)
    {
        var cosmetic = m_groups.Groups[groupIndex][itemIndex];
        bool isSelected = cosmetic != null && cosmetic.CosmeticID == m_currentlySelectedCosmetic?.CosmeticID;
        ((AvatarCosmeticItemUI)cell).Init(this, cosmetic?.Slot ?? m_currentSlot, cosmetic, isSelected,
            m_preview, checkDressUpAvailability: true);
    }

    protected override void PopulateAllCosmeticDefs()
    {
        m_allCosmeticDefs.Clear();
        foreach (var cosmetic in AvatarCosmeticManager.Instance.GetAllCosmeticDefs())
            if (CanChange(cosmetic.Slot) && (PlayerOwnsCosmetic(cosmetic) || DressUpCompDressUpScreen.IsForSale(cosmetic)))
                m_allCosmeticDefs.Add(cosmetic);
    }

    protected override void RefreshCosmeticLists()
    {
        bool isAll = m_currentSlot == AvatarCosmeticSlot.None;
        m_groups.Fill(m_allCosmeticDefs.Where(IsListed), !isAll && CanSlotBeEmpty(m_currentSlot), DressUpScreen?.CurrentFilterTag,
            SortCosmeticsList);
        NoMatchingItemsUI.Show(m_groups.Groups.Count == 0, ScrollGrid,
            isAll ? null : $"cosmetics.avatar.cosmetic_slot_name_plural_{(int)m_currentSlot:00}");

        // Secondary slots, such as the colour of the hair, are only listed together with their main slot.
        bool IsListed(AvatarCosmeticDef cosmetic) => isAll ? !CosmeticSecondaryGroup.Values.Contains(cosmetic.Slot)
            : cosmetic.Slot == m_currentSlot || cosmetic.Slot == m_secondaryGroupSlot;
    }

    protected override void InitAvatarModelAndEquipSession()
    {
        if (m_isDressed) return;
        m_isDressed = true;
        var avatar = new AvatarModel(GameState.Instance.PlayerAvatar);
        foreach (var row in BalancingManager.Get<DressUpCompAvatarCosmeticSlotTable>().Rows)
            if (row.EquipByDefault) avatar.EquipCosmetic(row.CosmeticSlot, row.EquipByDefaultID.Length > 0 ? row.EquipByDefaultID : null);
        SetModel(avatar);
        var session = AvatarCosmeticManager.Instance.StartAvatarCosmeticEquipSession(avatar);
        session.OnCosmeticsChanged += OnEquipSessionCosmeticsChanged;
        m_equipCosmeticsSession = session;
    }

    static bool CanChange(AvatarCosmeticSlot slot) =>
        DressUpCompManager.Instance.GetAvatarSlotSettings(slot) is not { CanChangeInDressUp: false };

    void OnEquipSessionCosmeticsChanged(bool cosmeticEquipped) => OnCosmeticsChanged?.Invoke(cosmeticEquipped);
}
