using Quorvik.UI;
using static ScoutingSessionModel;

/// <summary>The list of the same horses as small cards.</summary>
sealed class ScoutCorralledHorsesScrollGrid : Component, IScrollGridProvider
{
    const int Columns = 2;

    static readonly Prefab s_template = Prefab.Of(ScoutCorralledHorsesScrollGridItemUI.Build);

    readonly ScrollGrid m_scrollGrid = new()
    {
        ColumnProfiles = [ColumnProfile.Equal(Columns)], CellSpacing = new(Gap.Tight), Padding = new(Gap.Tight, Gap.Tight),
    };
    readonly List<ScoutedHorse> m_horses = [];
    readonly ScoutCorralledHorsesScrollGridGroupUI m_header = new();
    ScoutCorralledHorsesScreen? m_scoutCorralledHorsesScreen;

    public static Box Build(ScoutCorralledHorsesScrollGrid grid)
    {
        var list = ScrollLists.Of(grid.m_scrollGrid);
        list.Add(grid);
        return new("All", Pin.Fill(Gap.Tight))
        {
            ScoutCorralledHorsesScrollGridGroupUI.Build(grid.m_header),
            new Box("Cards", Pin.Fill(new(0, 0, 0, ScoutCorralledHorsesScrollGridGroupUI.Height))) { list },
        };
    }

    public void Init(ScoutCorralledHorsesScreen scoutCorralledHorsesScreen, IReadOnlyList<ScoutedHorse> horses)
    {
        m_scoutCorralledHorsesScreen = scoutCorralledHorsesScreen;
        bool isSameSize = horses.Count == m_horses.Count;
        m_horses.Clear();
        m_horses.AddRange(horses);
        m_header.Init(horses.Count(static horse => horse.State == ScoutedHorseState.Befriended));
        if (isSameSize) m_scrollGrid.RefreshVisibleObjects();
        else m_scrollGrid.ResetAll(resetScrollPosition: false);
    }

    public int ScrollGridItemCount() => m_horses.Count;
    public Prefab ScrollGridTemplate(int itemIndex) => s_template;

    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex) => ((ScoutCorralledHorsesScrollGridItemUI)cell).Init(
        m_horses[itemIndex], m_scoutCorralledHorsesScreen!, m_horses[itemIndex].ID == m_scoutCorralledHorsesScreen!.HighlightedHorse?.ID);

    protected override void OnCreate() => m_scrollGrid.Provider = this;
}
