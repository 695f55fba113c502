using Quorvik.UI;

/// <summary>The heading of a category, and its shelf.</summary>
sealed class InGameStoreProductGroupUI : ScrollGridGroup
{
    const float Header = 46;
    /// <summary>Up to this number of cards, there is room on the shelf for the horse's picture.</summary>
    const int RoomForGuest = 3;

    readonly Box m_name = Ui.Heading(Words.Of(""), TextSize.Heading);
    readonly List<Box> m_boards = [];
    readonly Box m_guest = StoreGuest.Build(Header);

    public static Box Build()
    {
        var group = new InGameStoreProductGroupUI { HeaderHeight = Header };
        Ui.Place(group.m_name, Align.Left);
        return new("Shelf")
        {
            group,
            new Box("Name", Pin.Along(Side.Top, Header) with { Size = new(-2 * StoreShelf.Beside, Header) }) { group.m_name },
            group.m_guest,
        };
    }

    public void Init(InGameStoreProductGroupedScrollGrid.RewardGroup products)
    {
        m_name.Get<LocaliseSmartText>()!.Key = $"store.pc_deals.{products.Category}";
        int rows = products.Category == InGameStoreProductCategory.Offerwall ? 0
            : (products.ProductCount + StoreShelf.Columns - 1) / StoreShelf.Columns;
        while (m_boards.Count < rows)
        {
            var board = StoreShelf.Board(Header + m_boards.Count * (StoreShelf.CardHeight + StoreShelf.Below));
            m_boards.Add(board);
            Owner.Add(board);
        }
        for (int i = 0; i < m_boards.Count; i++) m_boards[i].Active = i < rows;
        m_guest.Active = products is { Category: InGameStoreProductCategory.Energy, ProductCount: <= RoomForGuest };
    }
}
