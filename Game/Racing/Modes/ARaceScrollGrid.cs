using Quorvik.UI;

/// <summary>The list of available courses; shows the three tutorial races until they are complete.</summary>
/// <param name="card">The card of a course, an <see cref="ARaceCardUI{TCourse}"/>.</param>
/// <param name="lesson">The card of a tutorial race, an <see cref="ARaceFTUECardUI"/>.</param>
abstract class ARaceScrollGrid<TCourse>(Prefab card, Prefab lesson) : Component, IScrollGridProvider where TCourse : class, IRaceCourse
{
    const int FTUE_STEPS = 3;

    readonly ScrollGrid m_scrollGrid = new()
    {
        ColumnProfiles = [ColumnProfile.Equal(FTUE_STEPS)], CellSpacing = new(Gap.Tight), Padding = Gap.Base,
        RowPartialFillAlignment = AScrollGrid.ContentAlignment.Center,
    };
    List<TCourse>? m_availableRaces;

    protected abstract bool IsLearned { get; }

    public void Init(List<TCourse> availableRaces)
    {
        m_availableRaces = availableRaces;
        if (m_scrollGrid.Provider == null) m_scrollGrid.Provider = this;
        else m_scrollGrid.ResetAll(resetScrollPosition: false);
    }

    public int ScrollGridItemCount() => IsLearned ? m_availableRaces?.Count ?? 0 : FTUE_STEPS;
    public Prefab ScrollGridTemplate(int itemIndex) => IsLearned ? card : lesson;

    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex)
    {
        if (cell is ARaceFTUECardUI tutorial) tutorial.Initialise(itemIndex, FTUE_STEPS);
        else ((ARaceCardUI<TCourse>)cell).Initialise(m_availableRaces![itemIndex]);
    }

    public void ScrollGridObjectHidden(ScrollGridObject cell) => (cell as ARaceFTUECardUI)?.Reset();

    protected Box Build()
    {
        var list = ScrollLists.Of(m_scrollGrid);
        list.Add(this);
        return list;
    }
}
