using Quorvik.UI;
using static RescueHorseWithTagsObjective;

/// <summary>The tags of a piece to wear, in rows as wide as the list.</summary>
sealed class TagsListUI : Component, IInformationView<ICosmeticDef>
{
    readonly List<TagUI> m_tagPool = [];

    public static Box Build(out TagsListUI list, Align place = Align.TopLeft) => new("Tags")
    {
        new AnimatedFlowLayoutGroup { SpacingX = Gap.Hair, SpacingY = Gap.Hair, Alignment = place }, (list = new()),
    };

    public void Show(ICosmeticDef cosmetic)
    {
        var tags = TagManager.GetTags(cosmetic.Tags);
        while (m_tagPool.Count < tags.Count)
        {
            Owner.Add(TagUI.Build(out var tag));
            m_tagPool.Add(tag);
        }
        for (int i = 0; i < m_tagPool.Count; i++)
        {
            m_tagPool[i].Owner.Active = i < tags.Count;
            if (i < tags.Count) m_tagPool[i].Init(tags[i], useStoryObjectiveColours: false, RequiredAction.Undefined);
        }
    }
}
