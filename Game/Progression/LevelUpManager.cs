using Quorvik.Core;

/// <summary>Will celebrate new levels.</summary>
sealed class LevelUpManager : SceneSingleton<LevelUpManager>, ISingletonInitialiser<GameSaveManager, PlayerXPManager, ClosetXPManager>
{
    public Task<bool> Initialise(GameSaveManager save, PlayerXPManager playerXP, ClosetXPManager closetXP) => Task.FromResult(true);
}
