using Quorvik.Core;

/// <summary>Will take notes of what players do, on this machine only.</summary>
sealed class HxAnalytics : SimpleSingleton<HxAnalytics>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
