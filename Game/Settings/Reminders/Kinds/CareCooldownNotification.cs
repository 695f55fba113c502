/// <summary>A horse in rehab can be cared for again.</summary>
sealed class CareCooldownNotification(int id, string textId) : HxNotification(id, textId)
{
    public override bool ShouldShow => HorseID >= 0;
    public override DateTime NotificationTimeUTC =>
        HxTimeKeeper.Exists && HorseID is >= 0 and var horse
            ? Now.AddSeconds(RehabManager.Instance.GetShortestCooldownForHorse(horse)) : DEFAULT_DATE_TIME;
    public override int NotificationGroup => NotificationGroups.Horses;
    public override string? DeepLink => LinkTo("HorseRehabScreen", NotificationEvents.InGameEngagements, "care_interaction");

    protected override object[]? TitleParameters => NameOf(HorseID);

    static long HorseID => RehabManager.Exists ? RehabManager.Instance.GetHorseIDWithShortestCooldown() : -1;
}
