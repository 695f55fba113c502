using Quorvik.Core;

/// <summary>Will know who has subscribed.</summary>
sealed class SubscriptionsManager : SceneSingleton<SubscriptionsManager>, ISingletonInitialiser<GameSaveManager>
{
    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);

    public bool IsSubscribed => false;
}
