using Quorvik.Core;

/// <summary>Will follow all tasks.</summary>
sealed class PlayerTaskManager : SimpleSingleton<PlayerTaskManager>, ISingletonInitialiser<GameSaveManager, LevelLoadingManager>
{
    public Task<bool> Initialise(GameSaveManager save, LevelLoadingManager level) => Task.FromResult(true);
}
