/// <summary>The tab for one slot in a panel for dressing.</summary>
abstract class ACosmeticCategoryButtonUI<TSlot, TDef>(TSlot slotType, HxToggle toggle) : Component
    where TSlot : struct, Enum
    where TDef : class, ICosmeticDef
{
    AEquipCosmeticsUI<TSlot, TDef>? m_panel;
    bool m_isOpen;

    public TSlot SlotType => slotType;

    public void Init(AEquipCosmeticsUI<TSlot, TDef> panel, TSlot currentlySelectedSlot)
    {
        m_panel = panel;
        toggle.SetIsOnWithoutNotify(m_isOpen = currentlySelectedSlot.Equals(slotType));
    }

    /// <summary>Does nothing if the slot is already open; its list would otherwise jump back to the top.</summary>
    public void OnClick(bool isOn)
    {
        if (isOn && !m_isOpen) m_panel?.SelectCosmeticSlot(slotType);
    }
}

sealed class AvatarCosmeticCategoryButtonUI(AvatarCosmeticSlot slotType, HxToggle toggle)
    : ACosmeticCategoryButtonUI<AvatarCosmeticSlot, AvatarCosmeticDef>(slotType, toggle);

sealed class HorseCosmeticCategoryButtonUI(HorseCosmeticSlot slotType, HxToggle toggle)
    : ACosmeticCategoryButtonUI<HorseCosmeticSlot, HorseCosmeticDef>(slotType, toggle);
