using Quorvik.UI;

/// <summary>The button that opens the wardrobe with a piece, or the membership if the piece needs it.</summary>
sealed class CollectionClosetUnlockPanel : Component, IInformationView<ICosmeticDef>
{
    ICosmeticDef? m_target;

    public SceneObject? ClosetButton { get; set; }

    /// <summary>Tail accessories have no slot in the wardrobe, so there is no button for them.</summary>
    public void Show(ICosmeticDef cosmetic)
    {
        m_target = cosmetic;
        ClosetButton?.Active = cosmetic is not HorseCosmeticDef { Slot: HorseCosmeticSlot.TailAccessory };
    }

    public void OpenClosetScreen() => EquipCosmeticsScreen.Launch(m_target, CollectionScreen.Place,
        HxFlowManager.TRANSITION_LOADING_SCREEN);
    public void SubsOnlyButtonOnClick() => StoreScreen.Launch(StoreScreenTab.Subs);
}
