using Quorvik.Core;

/// <summary>Will offer the time trials.</summary>
sealed class TimeTrialManager : SceneSingleton<TimeTrialManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
