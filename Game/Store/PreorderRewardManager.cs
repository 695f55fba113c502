using Quorvik.Core;

/// <summary>Will bring gifts that were promised.</summary>
sealed class PreorderRewardManager : SimpleSingleton<PreorderRewardManager>, ISingletonInitialiser<HxInboxManager, GameSaveManager>
{
    public Task<bool> Initialise(HxInboxManager inbox, GameSaveManager save) => Task.FromResult(true);

    public bool TryDeliverPreorderReward(PreorderSource source, string rewardId) => false;
    public bool IsPendingOrClaimed(string rewardId) => false;
}
