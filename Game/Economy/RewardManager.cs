using Quorvik.Core;

/// <summary>Will hand out rewards.</summary>
sealed class RewardManager : SimpleSingleton<RewardManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
