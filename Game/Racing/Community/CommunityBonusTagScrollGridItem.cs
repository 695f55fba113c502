/// <summary>A tag of the race.</summary>
sealed class CommunityBonusTagScrollGridItem : AMatchingTagScrollGridItem
{
    CommunityBonusTagScrollGridItem(Box chip, MatchingTagUI tag) : base(chip, tag) { }

    public static SceneObject Build() => new CommunityBonusTagScrollGridItem(MatchingTagUI.Build(out MatchingTagUI tag), tag).Cell();
}
