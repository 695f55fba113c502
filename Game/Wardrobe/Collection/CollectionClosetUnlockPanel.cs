using Quorvik.UI;

/// <summary>Leads to where a piece is tried on, or to the membership that it takes.</summary>
sealed class CollectionClosetUnlockPanel : Component, IInformationView<ICosmeticDef>
{
    ICosmeticDef? m_target;

    public SceneObject? ClosetButton { get; set; }

    /// <summary>Ribbons for the tail have no place in the wardrobe.</summary>
    public void Show(ICosmeticDef cosmetic)
    {
        m_target = cosmetic;
        ClosetButton?.Active = cosmetic is not HorseCosmeticDef { Slot: HorseCosmeticSlot.TailAccessory };
    }

    public void OpenClosetScreen() => EquipCosmeticsScreen.Launch(m_target, CollectionScreen.Place,
        HxFlowManager.TRANSITION_LOADING_SCREEN);
    public void SubsOnlyButtonOnClick() => StoreScreen.Launch(StoreScreenTab.Subs);
}
