/// <summary>The daily reward for members is ready.</summary>
sealed class SubscriberDailyRewardNotification(int id, string textId) : HxNotification(id, textId)
{
    public override bool ShouldShow => SubscriptionsManager.Exists && SubscriptionsManager.Instance.IsSubscribed;
    public override DateTime NotificationTimeUTC =>
        SubscriptionsManager.Exists ? SubscriptionsManager.Instance.NextRewardRolloverDate : DEFAULT_DATE_TIME;
    public override string? DeepLink =>
        LinkTo("StoreScreen", NotificationEvents.Subscriber, "subscriber_reward", ("tab", $"{StoreScreenTab.Subs}"));
}
