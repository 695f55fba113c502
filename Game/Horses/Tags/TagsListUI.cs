using Quorvik.UI;

/// <summary>Lists the tags of a cosmetic in rows.</summary>
sealed class TagsListUI : Component, IInformationView<ICosmeticDef>
{
    readonly List<TagUI> m_tagPool = [];

    public static Box Build(out TagsListUI list, Align place = Align.TopLeft) => new("Tags")
    {
        new AnimatedFlowLayoutGroup { SpacingX = Gap.Hair, SpacingY = Gap.Hair, Alignment = place }, (list = new()),
    };

    public void Show(ICosmeticDef cosmetic) => TagUI.ShowAll(TagManager.GetTags(cosmetic.Tags), m_tagPool, Owner);
}
