/// <summary>Base class of the reminders about horses in rehab.</summary>
/// <param name="reason">Identifies the reminder in analytics.</param>
abstract class ACareNotification(int id, string textId, string reason) : HxNotification(id, textId)
{
    public override bool ShouldShow => HorseID >= 0;
    public override DateTime NotificationTimeUTC =>
        HxTimeKeeper.Exists && HorseID is >= 0 and var horse ? Now.AddSeconds(SecondsLeft(horse)) : DEFAULT_DATE_TIME;
    public override int NotificationGroup => NotificationGroups.Horses;
    public override string? DeepLink => LinkTo("HorseRehabScreen", NotificationEvents.InGameEngagements, reason);

    protected override object[]? TitleParameters => NameOf(HorseID);
    /// <summary>The horse that the reminder is about; -1 for none.</summary>
    protected abstract long HorseID { get; }
    protected abstract int SecondsLeft(long horse);
}

/// <summary>A horse in rehab has recovered.</summary>
sealed class CareCompleteNotification(int id, string textId) : ACareNotification(id, textId, "care_complete")
{
    protected override long HorseID => RehabManager.Exists ? RehabManager.Instance.GetShortestIncompleteHorseRehabID() : -1;
    protected override int SecondsLeft(long horse) => RehabManager.Instance.GetRehabSecondsRemaining(horse);
}

/// <summary>A horse in rehab can be cared for again.</summary>
sealed class CareCooldownNotification(int id, string textId) : ACareNotification(id, textId, "care_interaction")
{
    protected override long HorseID => RehabManager.Exists ? RehabManager.Instance.GetHorseIDWithShortestCooldown() : -1;
    protected override int SecondsLeft(long horse) => RehabManager.Instance.GetShortestCooldownForHorse(horse);
}
