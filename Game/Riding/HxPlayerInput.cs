using Quorvik.Core;

/// <summary>Will name the actions that the player's keys and buttons stand for.</summary>
sealed class HxPlayerInput : SceneSingleton<HxPlayerInput>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
