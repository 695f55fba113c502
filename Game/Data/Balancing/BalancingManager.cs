using Quorvik.Core;

/// <summary>Will give the design tables by type.</summary>
sealed class BalancingManager : SceneSingleton<BalancingManager>, ISingletonInitialiser<IABTestingManager>
{
    public Task<bool> Initialise(IABTestingManager experiments) => Task.FromResult(true);
}
