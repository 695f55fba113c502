using Quorvik.UI;

/// <summary>Will show how far the event of the week has come, and what a horse would add to it; until there is one, nothing.</summary>
sealed class CommunityBonusPointsCard : Component
{
    public static Box Build(out CommunityBonusPointsCard card)
    {
        card = new();
        return new("Points", active: false) { card };
    }

    /// <param name="tagList">What the chosen course asks the horse to wear; null for none.</param>
    public void Show(GameMode mode, TagListDef? tagList, PlayerHorseModel? horse) { }

    public void Hide() => Owner.Active = false;
}
