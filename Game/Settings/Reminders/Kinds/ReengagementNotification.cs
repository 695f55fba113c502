/// <summary>The player hasn't opened the game for some days.</summary>
sealed class ReengagementNotification(int id, int days) : HxNotification(id, $"notif.come_back.{days}_days")
{
    public override bool ShouldShow => true;
    public override DateTime NotificationTimeUTC => HxTimeKeeper.Exists ? Now.AddDays(days) : DEFAULT_DATE_TIME;
    public override int NotificationGroup => NotificationGroups.ComeBack;
    public override string? DeepLink => LinkTo("MainHubScreen", NotificationEvents.UserAway, $"come_back_{days}");

    protected override object[]? TitleParameters => PlayerHorseManager.Exists ? NameOf(Ridden) : null;

    /// <summary>Null if the player has no horse yet.</summary>
    static PlayerHorseModel? Ridden => PlayerHorseManager.HorseCollection.GetHorse(PlayerHorseManager.HorseCollection.CurrentRidingHorseID);
}
