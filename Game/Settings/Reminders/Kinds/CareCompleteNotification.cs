/// <summary>A horse in rehab has recovered.</summary>
sealed class CareCompleteNotification(int id, string textId) : HxNotification(id, textId)
{
    public override bool ShouldShow => HorseID >= 0;
    public override DateTime NotificationTimeUTC =>
        HxTimeKeeper.Exists && HorseID is >= 0 and var horse
            ? Now.AddSeconds(RehabManager.Instance.GetRehabSecondsRemaining(horse)) : DEFAULT_DATE_TIME;
    public override int NotificationGroup => NotificationGroups.Horses;
    public override string? DeepLink => LinkTo("HorseRehabScreen", NotificationEvents.InGameEngagements, "care_complete");

    protected override object[]? TitleParameters => NameOf(HorseID);

    static long HorseID => RehabManager.Exists ? RehabManager.Instance.GetShortestIncompleteHorseRehabID() : -1;
}
