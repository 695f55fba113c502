using Quorvik.Core;

/// <summary>Will know all tack.</summary>
sealed class HorseCosmeticManager : SceneSingleton<HorseCosmeticManager>, ISingletonInitialiser<BalancingManager>
{
    public Task<bool> Initialise(BalancingManager balancing) => Task.FromResult(true);

    /// <summary>The small pictures of all tack.</summary>
    public Task<bool> LoadCosmeticIconDatabase() => Task.FromResult(true);
}
