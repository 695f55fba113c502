using Quorvik.UI;

/// <summary>
/// A grid of tags, each with the number of matching cosmetics. Pressing one filters the list of cosmetics. This game doesn't use it.
/// </summary>
sealed class DressUpTagScrollGridUI : TagScrollGridUI
{
    static readonly Prefab s_scrollGridPrefab = Prefab.Of(DressUpHorseTagScrollGridItem.Build);

    PlayerHorseModel? m_horse;
    AvatarModel? m_avatar;
    DressUpCompDressUpScreen? m_dressUpScreen;

    public void Init(IReadOnlyList<TagDef> tags, PlayerHorseModel? horse, AvatarModel? avatar, DressUpCompDressUpScreen? dressUpScreen)
    {
        (m_horse, m_avatar, m_dressUpScreen) = (horse, avatar, dressUpScreen);
        Init(tags);
    }

    protected override Prefab ScrollGridPrefab(int itemIndex) => s_scrollGridPrefab;

    protected override void UpdateScrollGridObject(ScrollGridObject view, int itemIndex)
    {
        var tag = Tags[itemIndex];
        int count = DressUpCompManager.Instance.GetNumTagInstances(tag.TagID, m_horse, m_horse?.EquippedCosmetics,
            m_avatar?.EquippedCosmetics, requiredTag: false);
        ((DressUpHorseTagScrollGridItem)view).Init(tag, count, m_dressUpScreen?.CurrentFilterTag?.TagID == tag.TagID, m_dressUpScreen);
    }
}
