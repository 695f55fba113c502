/// <summary>Leads to the pieces for one place of the horse.</summary>
sealed class HorseCosmeticCategoryButtonUI(HorseCosmeticSlot slotType, HxToggle toggle) : Component
{
    EquipHorseCosmeticsUI? m_horseCosmeticsUI;

    public HorseCosmeticSlot SlotType => slotType;

    public void Init(EquipHorseCosmeticsUI panel, HorseCosmeticSlot currentlySelectedSlot)
    {
        m_horseCosmeticsUI = panel;
        toggle.SetIsOnWithoutNotify(currentlySelectedSlot == slotType);
    }

    /// <summary>Nothing happens at the open one.</summary>
    public void OnClick(bool isOn)
    {
        if (isOn) m_horseCosmeticsUI?.SelectCosmeticSlot(slotType);
    }
}
