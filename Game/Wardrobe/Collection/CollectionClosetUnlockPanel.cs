using Quorvik.UI;

/// <summary>Leads to where a piece is tried on, or to the membership that it takes.</summary>
sealed class CollectionClosetUnlockPanel : Component, IInformationView<ICosmeticDef>
{
    ICosmeticDef? m_target;

    public void Show(ICosmeticDef cosmetic) => m_target = cosmetic;
    public void OpenClosetScreen() => EquipCosmeticsScreen.Launch(m_target, CollectionScreen.Place,
        HxFlowManager.TRANSITION_LOADING_SCREEN);
    public void SubsOnlyButtonOnClick() => StoreScreen.Launch(StoreScreenTab.Subs);
}
