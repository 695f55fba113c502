/// <summary>Shows the tags of the competition, and which of them the outfit meets.</summary>
sealed class DressUpCurrentTagsUI : Component
{
    readonly List<TagList> m_tagLists = [];
    readonly List<(DressUpHorseTagScrollGridItem Item, TagDef Tag, bool IsRequired)> m_items = [];
    DressUpCompDressUpScreen? m_dressUpScreen;

    readonly record struct TagList(List<TagDef> Tags, bool IsRequired);

    public static Box Build(out DressUpCurrentTagsUI tags) => new("Tags")
    {
        (tags = new()), new Row { Spacing = Gap.Tight, Alignment = Align.Centre },
    };

    public void Init(DressUpCompDef compDef, PlayerHorseModel? horse, AvatarModel? avatar, DressUpCompDressUpScreen dressUpScreen)
    {
        m_dressUpScreen = dressUpScreen;
        m_tagLists.Clear();
        if (DressUpCompManager.Instance.GetRequiredTags(compDef) is { Count: > 0 } required) m_tagLists.Add(new(required, true));
        if (DressUpCompManager.Instance.GetBonusTags(compDef) is { Count: > 0 } bonus) m_tagLists.Add(new(bonus, false));
        Owner.DestroyChildren();
        m_items.Clear();
        foreach (var (tags, isRequired) in m_tagLists)
        {
            Owner.Add(DressUpCompTagsScrollGridGroupUI.Build(out var header));
            header.Init(isRequired);
            foreach (var tag in tags)
            {
                var cell = DressUpHorseTagScrollGridItem.Build();
                cell.Add(new SizeFitter { Fits = Axis.Width });
                Owner.Add(cell);
                m_items.Add((cell.Get<DressUpHorseTagScrollGridItem>()!, tag, isRequired));
            }
        }
        Refresh(horse, avatar);
    }

    public void Refresh(PlayerHorseModel? horse, AvatarModel? avatar)
    {
        foreach (var (item, tag, isRequired) in m_items)
        {
            int count = DressUpCompManager.Instance.GetNumTagInstances(tag.TagID, horse, horse?.EquippedCosmetics,
                avatar?.EquippedCosmetics, isRequired);
            item.Init(tag, count, m_dressUpScreen?.CurrentFilterTag?.TagID == tag.TagID, m_dressUpScreen);
        }
    }
}
