using Quorvik.Core;

/// <summary>Will keep what the player owns.</summary>
sealed class Inventory : SceneSingleton<Inventory>, ISingletonInitialiser<GameSaveManager>
{
    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);
}
