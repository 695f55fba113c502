/// <summary>The tab for one slot of the horse.</summary>
sealed class HorseCosmeticCategoryButtonUI(HorseCosmeticSlot slotType, HxToggle toggle) : Component
{
    EquipHorseCosmeticsUI? m_horseCosmeticsUI;

    public HorseCosmeticSlot SlotType => slotType;

    public void Init(EquipHorseCosmeticsUI panel, HorseCosmeticSlot currentlySelectedSlot)
    {
        m_horseCosmeticsUI = panel;
        toggle.SetIsOnWithoutNotify(currentlySelectedSlot == slotType);
    }

    /// <summary>Does nothing if the slot is already open.</summary>
    public void OnClick(bool isOn)
    {
        if (isOn) m_horseCosmeticsUI?.SelectCosmeticSlot(slotType);
    }
}
