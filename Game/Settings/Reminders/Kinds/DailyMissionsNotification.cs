/// <summary>There are new daily missions.</summary>
sealed class DailyMissionsNotification(int id, string textId) : HxNotification(id, textId)
{
    public override bool ShouldShow => DailyMissionsManager.Exists && DailyMissionsManager.Instance.IsDailyMissionsUnlocked();
    public override DateTime NotificationTimeUTC => Utils.GetTimeTillTomorrow();
    public override string? DeepLink => LinkTo("DailyMissionsScreen", NotificationEvents.InGameEngagements, "daily_missions");
}
