using Quorvik.UI;

/// <summary>The list of plants and animals in a region.</summary>
sealed class ZoneDetailsThingsToDiscoverScrollGrid : Component, IScrollGridProvider
{
    /// <summary>The share of the whole list by which keys scroll it per second.</summary>
    const float KeySpeed = 0.7f;

    static readonly Prefab s_item = Prefab.Of(InventoryItemUI.Build), s_animal = Prefab.Of(AnimalScrollGridItemUI.Build);

    readonly ScrollGrid m_scrollGrid = new() { IsHorizontal = true, CellSpacing = new(Gap.Tight), Padding = new(Gap.Tight, Gap.Tight) };
    /// <summary>
    /// Keys that scroll the list. Needed because its entries can't be focused, which would otherwise scroll them into view.
    /// </summary>
    readonly InputAction m_keys = new("Scroll", "key/Left:key/Right", "pad/left:pad/right");
    IReadOnlyList<Item> m_items = [];
    IReadOnlyList<(string ID, AnimalDatabase.AnimalData Data)> m_animals = [];

    public static Box Build(float height, out ZoneDetailsThingsToDiscoverScrollGrid things)
    {
        things = new();
        return new("Things")
        {
            new LayoutElement { Min = new(-1, height), Flexible = new(1, -1) }, things, ScrollLists.Of(things.m_scrollGrid),
        };
    }

    public void Init(IReadOnlyList<Item> items, IReadOnlyList<(string ID, AnimalDatabase.AnimalData Data)> animals)
    {
        (m_items, m_animals) = (items, animals);
        m_scrollGrid.ResetAll(resetScrollPosition: true);
    }

    int IScrollGridProvider.ScrollGridItemCount() => m_items.Count + m_animals.Count;
    Prefab IScrollGridProvider.ScrollGridTemplate(int itemIndex) => itemIndex < m_items.Count ? s_item : s_animal;

    void IScrollGridProvider.UpdateScrollGridObject(ScrollGridObject cell, int itemIndex)
    {
        if (itemIndex < m_items.Count) ((InventoryItemUI)cell).Init(null, m_items[itemIndex], itemIndex);
        else ((AnimalScrollGridItemUI)cell).Init(m_animals[itemIndex - m_items.Count].Data);
    }

    protected override void OnCreate() => m_scrollGrid.Provider = this;
    protected override void OnEnable() => Input.Add(new("Things", m_keys));
    protected override void OnDisable() => Input.Map("Things")?.On = false;

    protected override void OnUpdate()
    {
        if (m_keys.Value == 0) return;
        float way = m_keys.Value * KeySpeed * Clock.RealDelta;
        m_scrollGrid.NormalisedScrollPosition = Math.Clamp(m_scrollGrid.NormalisedScrollPosition + way, 0, 1);
    }
}
