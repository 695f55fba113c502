/// <summary>Leads to the pieces for one place of the rider.</summary>
sealed class AvatarCosmeticCategoryButtonUI(AvatarCosmeticSlot slotType, HxToggle toggle) : Component
{
    EquipAvatarCosmeticsUI? m_avatarCosmeticsUI;

    public AvatarCosmeticSlot SlotType => slotType;

    public void Init(EquipAvatarCosmeticsUI panel, AvatarCosmeticSlot currentlySelectedSlot)
    {
        m_avatarCosmeticsUI = panel;
        toggle.SetIsOnWithoutNotify(currentlySelectedSlot == slotType);
    }

    /// <summary>Nothing happens at the open one.</summary>
    public void OnClick(bool isOn)
    {
        if (isOn) m_avatarCosmeticsUI?.SelectCosmeticSlot(slotType);
    }
}
