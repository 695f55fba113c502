using Quorvik.UI;

/// <summary>A tag of the race.</summary>
sealed class CommunityBonusTagScrollGridItem : AMatchingTagScrollGridItem
{
    NPCCommunityCosmeticsScreen? m_modeCosmeticsScreen;

    CommunityBonusTagScrollGridItem(Box chip, MatchingTagUI tag) : base(chip, tag) { }

    public static SceneObject Build() => new CommunityBonusTagScrollGridItem(MatchingTagUI.Build(out MatchingTagUI tag), tag).Cell();

    /// <param name="screen">The screen for selecting tack; null where the tags are only displayed.</param>
    public void Init(TagDef tag, int matchingTagCount, bool isSelected, NPCCommunityCosmeticsScreen? screen)
    {
        m_modeCosmeticsScreen = screen;
        Show(tag, matchingTagCount, isSelected);
    }

    public override void ButtonOnClick()
    {
        if (Tag != null) m_modeCosmeticsScreen?.TagOnClick(Tag);
    }
}
