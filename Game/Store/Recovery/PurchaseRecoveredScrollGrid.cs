using Quorvik.UI;

/// <summary>The list of unfinished purchases.</summary>
sealed class PurchaseRecoveredScrollGrid : Component, IScrollGridProvider
{
    const int RowsInView = 2;
    /// <summary>Space for the scroll bar on the right, so that the entries are centred.</summary>
    const float BarRoom = 20;

    static readonly Prefab s_scrollEntry = Prefab.Of(PurchaseRecoveredScrollEntryUI.Build);

    IReadOnlyList<HxStoreProduct> m_products = [];
    ScrollGrid m_scrollGrid = null!;
    LayoutElement m_room = null!;

    public static Box Build(out PurchaseRecoveredScrollGrid grid)
    {
        grid = new();
        var list = ScrollLists.Of(grid.m_scrollGrid = new()
        {
            CellSpacing = new(Gap.Tight), Padding = new(Gap.Tight + BarRoom, Gap.Tight, Gap.Tight, Gap.Tight),
        });
        list.Add(grid);
        list.Add(grid.m_room = new());
        grid.SetRoom(1);
        return list;
    }

    public void Init(IReadOnlyList<HxStoreProduct> products)
    {
        m_products = products;
        SetRoom(products.Count);
        if (m_scrollGrid.Provider == null) m_scrollGrid.Provider = this;
        else m_scrollGrid.ResetAll(resetScrollPosition: true);
    }

    public int ScrollGridItemCount() => m_products.Count;
    public Prefab ScrollGridTemplate(int itemIndex) => s_scrollEntry;
    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex) =>
        ((PurchaseRecoveredScrollEntryUI)cell).Init(m_products[itemIndex]);

    /// <summary>Sets the height that the entries need, up to a maximum.</summary>
    void SetRoom(int entries) => m_room.Preferred = new(Ui.Wide - 2 * Gap.Wide,
        Math.Clamp(entries, 1, RowsInView) * (PurchaseRecoveredScrollEntryUI.Height + Gap.Tight) + Gap.Tight);
}
