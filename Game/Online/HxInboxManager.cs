using Quorvik.Core;

/// <summary>Will keep the messages to the player.</summary>
sealed class HxInboxManager : SimpleSingleton<HxInboxManager>, ISingletonInitialiser<HxVelqorManager, BalancingManager>
{
    public Task<bool> Initialise(HxVelqorManager backend, BalancingManager balancing) => Task.FromResult(true);
}
