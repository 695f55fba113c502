using Quorvik.Core;

/// <summary>Will fill the collection book.</summary>
sealed class CollectionManager : SceneSingleton<CollectionManager>, ISingletonInitialiser<GameSaveManager, PlayerHorseManager, Inventory>
{
    public Task<bool> Initialise(GameSaveManager save, PlayerHorseManager horses, Inventory inventory) => Task.FromResult(true);

    /// <summary>For the first time.</summary>
    public event Action<ICollectible>? OnCollectibleAcquired { add { } remove { } }

    /// <summary>What has no place in the book is left out of it.</summary>
    /// <param name="horseId">The horse that brought it, where one did.</param>
    public void Acquire(string id, uint? horseId = null) => GameState.Instance.Collection.Acquire(id, horseId);

    /// <summary>The book has been filled far enough for a reward.</summary>
    public bool HasUncollectedRewards() => false;
}
