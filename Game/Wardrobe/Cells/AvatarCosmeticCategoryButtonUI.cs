/// <summary>The tab for one slot of the player.</summary>
sealed class AvatarCosmeticCategoryButtonUI(AvatarCosmeticSlot slotType, HxToggle toggle) : Component
{
    EquipAvatarCosmeticsUI? m_avatarCosmeticsUI;

    public AvatarCosmeticSlot SlotType => slotType;

    public void Init(EquipAvatarCosmeticsUI panel, AvatarCosmeticSlot currentlySelectedSlot)
    {
        m_avatarCosmeticsUI = panel;
        toggle.SetIsOnWithoutNotify(currentlySelectedSlot == slotType);
    }

    /// <summary>Does nothing if the slot is already open.</summary>
    public void OnClick(bool isOn)
    {
        if (isOn) m_avatarCosmeticsUI?.SelectCosmeticSlot(slotType);
    }
}
