/// <summary>The book of the practice game: as full as its player's stables and wardrobe, with one reward left to claim.</summary>
static class PracticeCollection
{
    /// <summary>She hasn't looked at everything yet.</summary>
    const int OneInSoManyIsNew = 10;

    [Practice(order: 2)]
    static void Share(GameState game)
    {
        var registry = new CollectibleRegistry();
        registry.BuildIndices(CollectionCategoriesDatabase.All);
        int number = 0;
        foreach (var (id, horseId) in CollectionManager.FindOwned(game))
            if (registry.GetById(id) != null && game.Collection.Acquire(id, horseId) && ++number % OneInSoManyIsNew != 0)
                game.Collection.MarkSeen(id);
        foreach (var step in BalancingManager.Get<CollectionRewardTrackTable>().Rows.Skip(1))
            if (step.CollectiblesRequired <= game.Collection.AcquiredIds.Count) game.Collection.MarkRewardCollected(step.Index);
    }
}
