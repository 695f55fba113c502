using Quorvik.UI;

/// <summary>The list of available courses; shows the three tutorial races until they are complete.</summary>
sealed class BarrelRacingScrollGrid : Component, IScrollGridProvider
{
    const int FTUE_STEPS = 3;

    static readonly Prefab s_barrelRaceCardUI = Prefab.Of(static () => Cascade.Cell(BarrelRacingCardUI.BuildLarge())),
        s_barrelRaceFTUECardUI = Prefab.Of(static () => Cascade.Cell(BarrelRacingFTUECardUI.BuildLarge()));

    readonly ScrollGrid m_scrollGrid = new()
    {
        ColumnProfiles = [ColumnProfile.Equal(FTUE_STEPS)], CellSpacing = new(Gap.Tight), Padding = Gap.Base,
        RowPartialFillAlignment = AScrollGrid.ContentAlignment.Center,
    };
    List<BarrelRacingManager.CourseData>? m_availableRaces;

    static bool IsLearned => BarrelRacingManager.Instance.IsBarrelRacingFTUECompleted();

    public static Box Build(out BarrelRacingScrollGrid grid)
    {
        grid = new();
        var list = ScrollLists.Of(grid.m_scrollGrid);
        list.Add(grid);
        return list;
    }

    public void Init(List<BarrelRacingManager.CourseData> availableRaces)
    {
        m_availableRaces = availableRaces;
        if (m_scrollGrid.Provider == null) m_scrollGrid.Provider = this;
        else m_scrollGrid.ResetAll(resetScrollPosition: false);
    }

    public int ScrollGridItemCount() => IsLearned ? m_availableRaces?.Count ?? 0 : FTUE_STEPS;
    public Prefab ScrollGridTemplate(int itemIndex) => IsLearned ? s_barrelRaceCardUI : s_barrelRaceFTUECardUI;

    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex)
    {
        if (cell is BarrelRacingFTUECardUI lesson) lesson.Initialise(itemIndex, FTUE_STEPS);
        else ((BarrelRacingCardUI)cell).Initialise(m_availableRaces![itemIndex]);
    }

    public void ScrollGridObjectHidden(ScrollGridObject cell) => (cell as BarrelRacingFTUECardUI)?.Reset();
}
