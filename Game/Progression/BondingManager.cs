using Quorvik.Core;

/// <summary>Will let horse and rider grow together.</summary>
sealed class BondingManager : SceneSingleton<BondingManager>, ISingletonInitialiser<BalancingManager>
{
    public Task<bool> Initialise(BalancingManager balancing) => Task.FromResult(true);
}
