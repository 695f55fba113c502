using Quorvik.Core;

/// <summary>Will bring gifts that were promised.</summary>
sealed class PreorderRewardManager : SimpleSingleton<PreorderRewardManager>, ISingletonInitialiser<HxInboxManager, GameSaveManager>
{
    public Task<bool> Initialise(HxInboxManager inbox, GameSaveManager save) => Task.FromResult(true);
}
