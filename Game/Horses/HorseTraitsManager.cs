using Quorvik.Core;

/// <summary>Will bring the traits of the ridden horse to bear.</summary>
sealed class HorseTraitsManager : SceneSingleton<HorseTraitsManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
