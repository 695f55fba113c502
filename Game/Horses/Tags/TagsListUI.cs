using Quorvik.UI;

/// <summary>The tags of a piece to wear, in rows as wide as the list.</summary>
sealed class TagsListUI : Component, IInformationView<ICosmeticDef>
{
    readonly List<TagUI> m_tagPool = [];

    public static Box Build(out TagsListUI list, Align place = Align.TopLeft) => new("Tags")
    {
        new AnimatedFlowLayoutGroup { SpacingX = Gap.Hair, SpacingY = Gap.Hair, Alignment = place }, (list = new()),
    };

    public void Show(ICosmeticDef cosmetic) => TagUI.ShowAll(TagManager.GetTags(cosmetic.Tags), m_tagPool, Owner);
}
