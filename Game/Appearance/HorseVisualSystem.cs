using Quorvik.Core;

/// <summary>Will build horses as their records say.</summary>
sealed class HorseVisualSystem : SceneSingleton<HorseVisualSystem>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
