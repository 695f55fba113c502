/// <summary>Shows the daily rewards that a member has received.</summary>
sealed class SubscriptionRewardsPopup : AMemberRewardsPopup<SubscriptionRewardsPopup.ContextData>
{
    public sealed record ContextData(RewardItemList RewardsClaimed);

    protected override RewardItemList Rewards => Context.RewardsClaimed;

    [Scene("SubscriptionRewardsPopup")]
    static void Build(Scene scene)
    {
        var popup = new SubscriptionRewardsPopup();
        scene.AddPopup(popup, popup.Build("subscriptions.rewards.title", Ui.Text(Words.Of("subscriptions.rewards.body"))));
    }

    [Tour("SubscriptionRewardsPopup")]
    static object TwoDays() => new ContextData(new([new(CurrencyType.Premium, 8), new(CurrencyType.Scout, 2)]));

    public static void Launch(RewardItemList rewards) =>
        MainHubPendingActionsManager.OpenPopup("SubscriptionRewardsPopup", new ContextData(rewards));
}
