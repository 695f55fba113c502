/// <summary>Driver commands for the collection book.</summary>
static class CollectionCommands
{
    public static void Add() => Driver.AddState("collection", static () =>
    {
        var (book, screen) = (CollectionManager.Instance, HxWindow.Open.OfType<CollectionScreen>().FirstOrDefault());
        return new
        {
            acquired = book.TotalAcquired, visible = book.TotalVisible, unseen = book.GetNewCollectibles().Count(),
            claimable = book.HasUncollectedRewards(out int count, out _) ? count : 0,
            page = screen?.ScrollGrid.CurrentSubcategory?.ID, entry = screen?.ScrollGrid.SelectedItemSet?[0].CollectibleId,
            variants = screen?.ScrollGrid.SelectedItemSet?.Count ?? 0,
        };
    });
}
