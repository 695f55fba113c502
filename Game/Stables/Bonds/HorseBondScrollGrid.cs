using Quorvik.UI;

/// <summary>The list of all bond levels of a horse.</summary>
sealed class HorseBondScrollGrid : Component, IScrollGridProvider
{
    static readonly Prefab s_levelCard = Prefab.Of(static () => Cascade.Cell(HorseBondLevelCardUI.Build()));

    readonly ScrollGrid m_scrollGrid;
    readonly IReadOnlyList<BondLevelDef> m_levels = BalancingManager.Get<BondLevelDefTable>().Rows;
    PlayerHorseModel? m_horseModel;

    HorseBondScrollGrid() => m_scrollGrid = new()
    {
        Provider = this, IsHorizontal = true, CellSpacing = new(Gap.Base), Padding = new(Gap.Base, Gap.Tight),
    };

    public static Box Build(out HorseBondScrollGrid grid)
    {
        grid = new();
        var list = ScrollLists.Of(grid.m_scrollGrid, margin: Gap.Base);
        list.Add(grid);
        list.Add(new LayoutElement { Min = new(-1, HorseBondLevelCardUI.Height + 44), Flexible = new(-1, 0) });
        return list;
    }

    public void RefreshUI(PlayerHorseModel horseModel)
    {
        bool isFirst = m_horseModel == null;
        m_horseModel = horseModel;
        if (isFirst) m_scrollGrid.ResetAll(resetScrollPosition: false);
        else m_scrollGrid.RefreshVisibleObjects();
    }

    /// <summary>Scrolls at once until the level is in the middle.</summary>
    public void ScrollToLevel(int level) => m_scrollGrid.MoveToIndex(Math.Max(0, level - 1));

    public int ScrollGridItemCount() => m_horseModel == null ? 0 : m_levels.Count;
    public Prefab ScrollGridTemplate(int itemIndex) => s_levelCard;
    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex) =>
        ((HorseBondLevelCardUI)cell).Init(m_horseModel!, m_levels[itemIndex]);
}
