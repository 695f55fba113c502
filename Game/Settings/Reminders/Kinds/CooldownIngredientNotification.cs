using Quorvik.Core.Time;

/// <summary>A plant can be gathered again.</summary>
sealed class CooldownIngredientNotification(int id, string textId) : HxNotification(id, textId)
{
    public override bool ShouldShow => EndTime != -1;
    public override DateTime NotificationTimeUTC => EndTime is not -1 and var end ? end.ToDateTime() : DEFAULT_DATE_TIME;
    public override string? DeepLink => LinkTo("ScoutScreen", NotificationEvents.InGameEngagements, "tree_cooldown");

    static long EndTime =>
        CooldownIngredientManager.Exists ? CooldownIngredientManager.Instance.GetShortestIncompleteCooldownEndTime() : -1;
}
