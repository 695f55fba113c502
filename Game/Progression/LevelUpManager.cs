using Quorvik.Core;

/// <summary>Will celebrate new levels.</summary>
sealed class LevelUpManager : SceneSingleton<LevelUpManager>, ISingletonInitialiser<GameSaveManager, PlayerXPManager, ClosetXPManager>
{
    public Task<bool> Initialise(GameSaveManager save, PlayerXPManager playerXP, ClosetXPManager closetXP) => Task.FromResult(true);

    /// <summary>When there is a new level to celebrate, runs the action and begins; otherwise false.</summary>
    public bool TryShowPlayerLevelUpFlow(Action? preLevelUpAction) => false;
    public bool TryShowClosetLevelUpFlow(Action? preLevelUpAction) => false;
}
