using Quorvik.Core;

/// <summary>Will let a stable hand care for horses.</summary>
sealed class StableHandManager : SimpleSingleton<StableHandManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
