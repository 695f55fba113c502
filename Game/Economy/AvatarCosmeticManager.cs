using Quorvik.Core;

/// <summary>Will know all clothes.</summary>
sealed class AvatarCosmeticManager : SceneSingleton<AvatarCosmeticManager>, ISingletonInitialiser<BalancingManager>
{
    public Task<bool> Initialise(BalancingManager balancing) => Task.FromResult(true);

    /// <summary>The small pictures of all clothes.</summary>
    public Task<bool> LoadCosmeticIconDatabase() => Task.FromResult(true);
}
