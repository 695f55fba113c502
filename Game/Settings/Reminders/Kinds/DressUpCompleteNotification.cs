using Quorvik.Core.Time;
using Quorvik.Localisation;

/// <summary>The result of a style show is ready.</summary>
sealed class DressUpCompleteNotification(int id, string textId) : HxNotification(id, textId)
{
    public override bool ShouldShow => Entry != null;
    public override DateTime NotificationTimeUTC =>
        Entry is { } entry ? DressUpCompManager.GetSubmittedCompCollectionTime(entry).ToDateTime() : DEFAULT_DATE_TIME;
    public override string? DeepLink => LinkTo("DressUpCompSelectScreen", NotificationEvents.InGameEngagements, "dressup_results");

    protected override object[]? BodyParameters =>
        Entry is { } entry && BalancingManager.Get<DressUpCompDefTable>().TryGet(entry.CompID, out var competition)
            ? [LocalisationManager.Instance.Translate(competition.NameKey)] : [""];

    static DressUpCompsModel.SubmittedDressUpComp? Entry =>
        DressUpCompManager.Exists && DressUpCompManager.Instance.HasAnyIncompleteComps()
            ? DressUpCompManager.Instance.GetShortestIncompleteSubmittedDressUpComp() : null;
}
