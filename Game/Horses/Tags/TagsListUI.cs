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
        while (m_tagPool.Count < cosmetic.Tags.Count)
        {
            Owner.Add(TagUI.Build(out var tag));
            m_tagPool.Add(tag);
        }
        for (int i = 0; i < m_tagPool.Count; i++)
        {
            TagDef? tag = null;
            bool isShown = i < cosmetic.Tags.Count && BalancingManager.Get<TagTable>().TryGet(cosmetic.Tags[i], out tag);
            m_tagPool[i].Owner.Active = isShown;
            if (isShown) m_tagPool[i].Init(tag!, useStoryObjectiveColours: false, RequiredAction.Undefined);
        }
    }
}
