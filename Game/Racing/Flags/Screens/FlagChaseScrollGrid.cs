using Quorvik.UI;

/// <summary>The list of available courses; shows the three tutorial races until they are complete.</summary>
sealed class FlagChaseScrollGrid : Component, IScrollGridProvider
{
    const int FTUE_STEPS = 3;

    static readonly Prefab s_flagChaseCardUI = Prefab.Of(static () => Cascade.Cell(FlagChaseCardUI.BuildLarge())),
        s_flagChaseFTUECardUI = Prefab.Of(static () => Cascade.Cell(FlagChaseFTUECardUI.BuildLarge()));

    readonly ScrollGrid m_scrollGrid = new()
    {
        ColumnProfiles = [ColumnProfile.Equal(FTUE_STEPS)], CellSpacing = new(Gap.Tight), Padding = Gap.Base,
        RowPartialFillAlignment = AScrollGrid.ContentAlignment.Center,
    };
    List<FlagChaseManager.CourseData>? m_availableRaces;

    static bool IsLearned => FlagChaseManager.Instance.IsFlagChaseFTUECompleted();

    public static Box Build(out FlagChaseScrollGrid grid)
    {
        grid = new();
        var list = ScrollLists.Of(grid.m_scrollGrid);
        list.Add(grid);
        return list;
    }

    public void Init(List<FlagChaseManager.CourseData> availableRaces)
    {
        m_availableRaces = availableRaces;
        if (m_scrollGrid.Provider == null) m_scrollGrid.Provider = this;
        else m_scrollGrid.ResetAll(resetScrollPosition: false);
    }

    public int ScrollGridItemCount() => IsLearned ? m_availableRaces?.Count ?? 0 : FTUE_STEPS;
    public Prefab ScrollGridTemplate(int itemIndex) => IsLearned ? s_flagChaseCardUI : s_flagChaseFTUECardUI;

    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex)
    {
        if (cell is FlagChaseFTUECardUI lesson) lesson.Initialise(itemIndex, FTUE_STEPS);
        else ((FlagChaseCardUI)cell).Initialise(m_availableRaces![itemIndex]);
    }

    public void ScrollGridObjectHidden(ScrollGridObject cell) => (cell as FlagChaseFTUECardUI)?.Reset();
}
