using Quorvik.Core;

/// <summary>Will tell which things go together.</summary>
sealed class TagManager : SimpleSingleton<TagManager>, ISingletonInitialiser<BalancingManager>
{
    public Task<bool> Initialise(BalancingManager balancing) => Task.FromResult(true);
}
