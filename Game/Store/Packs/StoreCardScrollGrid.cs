using Quorvik.UI;

/// <summary>The list of packs. Players who aren't members see the membership above them.</summary>
sealed class StoreCardScrollGrid : Component, IScrollGridProvider
{
    static readonly Prefab
        s_headerCardPrefab = Prefab.Of(StoreCardSubscriptionUpsell.Build),
        s_storeCardPrefab = Prefab.Of(static () => Cascade.Cell(StoreCardUI.Build())),
        s_subscriptionStoreCardPrefab = Prefab.Of(static () => Cascade.Cell(StoreCardUI.BuildSubscription()));

    readonly List<HxStoreProduct> m_storeProducts = [];
    ScrollGrid m_scrollGrid = null!;
    bool m_showHeaderCard;

    public static Box Build(out StoreCardScrollGrid packs)
    {
        packs = new();
        var list = ScrollLists.Of(packs.m_scrollGrid = new()
        {
            ColumnProfiles = [ColumnProfile.Equal(StoreShelf.Columns)], MostWidth = StoreShelf.Width,
            CellSpacing = new(StoreShelf.Beside, StoreShelf.Below),
            Padding = new(StoreShelf.Beside, StoreShelf.Below, StoreShelf.Beside, Gap.Tight),
        });
        list.Add(packs);
        return list;
    }

    public void Init(IReadOnlyList<HxStoreProduct> products, bool showHeader)
    {
        m_storeProducts.Clear();
        m_storeProducts.AddRange(products);
        m_showHeaderCard = showHeader;
        if (!HxStoreManager.Instance.IsReady) return;
        if (m_scrollGrid.Provider == null) m_scrollGrid.Provider = this;
        else m_scrollGrid.ResetAll(resetScrollPosition: true);
    }

    public int ScrollGridItemCount() => m_storeProducts.Count + (m_showHeaderCard ? 1 : 0);

    public Prefab ScrollGridTemplate(int itemIndex) => PackAt(itemIndex) is not { } product ? s_headerCardPrefab
        : product.IsSubscription ? s_subscriptionStoreCardPrefab : s_storeCardPrefab;

    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex)
    {
        if (cell is not StoreCardUI card || PackAt(itemIndex) is not { } product) return;
        card.HasBoard = (itemIndex - (m_showHeaderCard ? 1 : 0)) % StoreShelf.Columns == 0;
        card.Init(product);
    }

    /// <summary>Returns null for the card above the packs.</summary>
    HxStoreProduct? PackAt(int itemIndex)
    {
        int index = itemIndex - (m_showHeaderCard ? 1 : 0);
        return index < 0 ? null : m_storeProducts[index];
    }
}
