using Quorvik.UI;

/// <summary>The shelves on which the cards of a group stand.</summary>
sealed class InGameStoreProductGroupUI : ScrollGridGroup
{
    const float Header = 14;
    /// <summary>More than any group needs; the mask hides those below its last row of cards.</summary>
    const int MostRows = 6;

    public static Box Build()
    {
        var group = new Box("Shelf") { new InGameStoreProductGroupUI { HeaderHeight = Header }, new RectMask() };
        for (int i = 0; i < MostRows; i++) group.Add(StoreShelf.Board(Header + i * (StoreShelf.CardHeight + StoreShelf.Below)));
        return group;
    }
}
