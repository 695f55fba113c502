using Quorvik.Core;

/// <summary>Will tell which parts of the game are open.</summary>
sealed class GameFeatureUnlockManager : SimpleSingleton<GameFeatureUnlockManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
