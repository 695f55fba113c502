using Quorvik.UI;

/// <summary>Shows the tags of a race, and how many items of the horse's tack match them.</summary>
sealed class CommunityBonusTagScrollGridUI : TagScrollGridUI
{
    const int Columns = 2;
    const float Width = 430, Height = 48;

    static readonly Prefab s_scrollGridPrefab = Prefab.Of(CommunityBonusTagScrollGridItem.Build);

    PlayerHorseModel? m_horseOverride;
    NPCCommunityCosmeticsScreen? m_modeCosmeticsScreen;

    public static Box Build(out CommunityBonusTagScrollGridUI tags)
    {
        var grid = new ScrollGrid { ColumnProfiles = [ColumnProfile.Equal(Columns)], CellSpacing = new(Gap.Tight) };
        var list = ScrollLists.Of(grid);
        list.Add(tags = new() { ScrollGrid = grid });
        list.Add(new LayoutElement { Min = new(Width, Height), Preferred = new(Width, Height), Flexible = Vector2.Zero });
        return list;
    }

    /// <param name="screen">The screen for selecting tack, where pressing a tag filters the list.</param>
    public void Init(IReadOnlyList<TagDef> tags, NPCCommunityCosmeticsScreen? screen)
    {
        m_modeCosmeticsScreen = screen;
        Init(tags);
    }

    /// <summary>The horse whose tack counts; null for the riding horse.</summary>
    public void SetHorseOverride(PlayerHorseModel? horse) => m_horseOverride = horse;

    protected override Prefab ScrollGridPrefab(int itemIndex) => s_scrollGridPrefab;

    protected override void UpdateScrollGridObject(ScrollGridObject view, int itemIndex)
    {
        var tag = Tags[itemIndex];
        var horse = m_horseOverride ?? PlayerHorseManager.Instance.GetCurrentRidingHorse();
        int count = horse == null ? 0 : TagManager.GetNumTagInstances(tag.TagID, horse, horse.EquippedCosmetics);
        ((CommunityBonusTagScrollGridItem)view).Init(tag, count, m_modeCosmeticsScreen?.CurrentFilterTag?.TagID == tag.TagID,
            m_modeCosmeticsScreen);
    }
}
