/// <summary>Fills the collection book of the practice game to match the player's horses and wardrobe, with one reward to claim.</summary>
static class PracticeCollection
{
    /// <summary>Every tenth entry is marked as new.</summary>
    const int NewEntryInterval = 10;

    [Practice(order: 2)]
    static void SetUp(GameState game)
    {
        var registry = new CollectibleRegistry();
        registry.BuildIndices(CollectionCategoriesDatabase.All);
        int number = 0;
        foreach (var (id, horseId) in CollectionManager.FindOwned(game))
            if (registry.GetById(id) != null && game.Collection.Acquire(id, horseId) && ++number % NewEntryInterval != 0)
                game.Collection.MarkSeen(id);
        foreach (var step in BalancingManager.Get<CollectionRewardTrackTable>().Rows.Skip(1))
            if (step.CollectiblesRequired <= game.Collection.AcquiredIds.Count) game.Collection.MarkRewardCollected(step.Index);
    }
}
