using Quorvik.Core;

/// <summary>Will know who has subscribed.</summary>
sealed class SubscriptionsManager : SceneSingleton<SubscriptionsManager>, ISingletonInitialiser<GameSaveManager>
{
    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);

    public bool IsSubscribed => false;

    /// <summary>From when on there is the next gift for members.</summary>
    public DateTime NextRewardRolloverDate => DateTime.MaxValue;
}
