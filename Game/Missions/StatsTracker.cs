using Quorvik.Core;

/// <summary>Will count what the player has done.</summary>
sealed class StatsTracker : SceneSingleton<StatsTracker>, ISingletonInitialiser<GameSaveManager>
{
    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);
}
