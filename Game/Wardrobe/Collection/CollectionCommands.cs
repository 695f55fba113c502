/// <summary>Tells the driver what the collection book holds.</summary>
static class CollectionCommands
{
    public static void Add() => Driver.Tell("collection", static () =>
    {
        var book = CollectionManager.Instance;
        return new
        {
            acquired = book.TotalAcquired, visible = book.TotalVisible, unseen = book.GetNewCollectibles().Count(),
            claimable = book.HasUncollectedRewards(out int count, out _) ? count : 0,
        };
    });
}
