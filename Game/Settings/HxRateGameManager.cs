using Quorvik.Core;

/// <summary>Will ask at a good moment how the player likes the game.</summary>
sealed class HxRateGameManager : SimpleSingleton<HxRateGameManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
