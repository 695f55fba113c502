using Quorvik.UI;

/// <summary>Layout: the list of items on the left, details of the selected one beside it.</summary>
partial class InventoryPopup
{
    const float Width = 1420, ListWidth = 660, Height = 720;
    const int Columns = 4;

    static readonly Prefab s_item = Prefab.Of(InventoryItemUI.Build);

    readonly ScrollGrid m_scrollGrid;
    readonly Box m_scrollGridUI, m_noItemsUI, m_currentItemUI;
    readonly CurrentInventoryItemUI m_currentInventoryItemUI;

    InventoryPopup()
    {
        m_scrollGrid = new()
        {
            ColumnProfiles = [ColumnProfile.Equal(Columns)], CellSpacing = new(Gap.Tight), Padding = new(Gap.Tight, Gap.Tight),
            Provider = this,
        };
        m_scrollGridUI = ScrollLists.Of(m_scrollGrid);
        m_scrollGridUI.Add(new LayoutElement { Preferred = new(ListWidth, Height) });
        m_noItemsUI = Ui.Empty("bag", Words.Of("inventory.empty.title"), Words.Of("inventory.empty.body"));
        m_currentItemUI = CurrentInventoryItemUI.Build(out m_currentInventoryItemUI);
        m_currentItemUI.Add(new LayoutElement { Preferred = new(480, Height), Flexible = new(1, 0) });
        MenuFrameState = MenuFrameElements.None;
    }

    [Scene("InventoryPopup")]
    static void Build(Scene scene)
    {
        var popup = new InventoryPopup();
        scene.AddPopup(popup, Ui.Popup("inventory.title",
        [
            new Box("Bag")
            {
                new Row { Spacing = Gap.Roomy, Alignment = Align.TopLeft }, popup.m_scrollGridUI, popup.m_noItemsUI, popup.m_currentItemUI,
            },
        ], [], Width));
    }
}
