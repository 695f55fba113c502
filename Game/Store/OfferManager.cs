using Quorvik.Core;

/// <summary>Will keep the offers of the day.</summary>
sealed class OfferManager : SceneSingleton<OfferManager>, ISingletonInitialiser<PlayerXPManager>
{
    public Task<bool> Initialise(PlayerXPManager playerXP) => Task.FromResult(true);
}
