using Quorvik.Core;

/// <summary>Will find names for horses.</summary>
sealed class NameGenerator : SimpleSingleton<NameGenerator>, ISingletonInitialiser<BalancingManager>
{
    public Task<bool> Initialise(BalancingManager balancing) => Task.FromResult(true);
}
