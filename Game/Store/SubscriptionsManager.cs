using Quorvik.Core;

/// <summary>Will know who has subscribed.</summary>
sealed class SubscriptionsManager : SceneSingleton<SubscriptionsManager>, ISingletonInitialiser<GameSaveManager>
{
    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);

    public bool IsSubscribed => false;

    /// <summary>Given the membership that has changed.</summary>
    public event Action<Subscription?>? OnSubscriptionStateChanged { add { } remove { } }

    /// <summary>There is only "sub".</summary>
    public Subscription? GetSubscription(string id) => null;
    public RewardDef? GetDailyReward() => BalancingManager.Get<RewardTable>().Get(BalancingSettings.Instance.Subscriptions.DailyRewardID);

    /// <summary>From when on there is the next gift for members.</summary>
    public DateTime NextRewardRolloverDate => DateTime.MaxValue;
}
