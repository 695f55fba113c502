using Quorvik.Core;

/// <summary>Will fill the collection book.</summary>
sealed class CollectionManager : SceneSingleton<CollectionManager>, ISingletonInitialiser<GameSaveManager, PlayerHorseManager, Inventory>
{
    public Task<bool> Initialise(GameSaveManager save, PlayerHorseManager horses, Inventory inventory) => Task.FromResult(true);
}
