using Quorvik.Core;
using Quorvik.UI;
using State = StoryHubObjectiveScrollEntryUI.State;

/// <summary>The list of daily missions: those with a reward to claim first, claimed ones last.</summary>
sealed class DailyObjectivesScrollGrid : Component, IScrollGridProvider
{
    static readonly Prefab s_objectiveEntryUI = Prefab.Of(DailyObjectiveScrollEntryUI.Build);

    readonly ScrollGrid m_scrollGrid = new() { CellSpacing = new(0), Padding = new(Gap.Tight, 0, Gap.Tight, Gap.Tight) };
    readonly List<ScrollEntry> m_scrollGridEntries = [];
    readonly LayoutElement m_room = new() { Flexible = new(1, -1) };

    public readonly record struct ScrollEntry(MissionObjective Objective, APlayerTaskMissionObjective ObjectiveTask, State UIState);

    public static Box Build(out DailyObjectivesScrollGrid grid)
    {
        grid = new();
        var list = ScrollLists.Of(grid.m_scrollGrid);
        list.Add(grid);
        list.Add(grid.m_room);
        return list;
    }

    public void Init()
    {
        m_scrollGridEntries.Clear();
        foreach (var objective in DailyMissionsManager.Instance.GetObjectives())
        {
            var task = MissionTasksManager.Instance.GetTasksForMission(objective.MissionID, DailyMissionsManager.DAILY_OBJECTIVE_NUM)
                .Find(task => task.ObjectiveID == objective.ObjectiveID);
            if (task == null) continue;
            var state = !task.IsComplete() ? State.Current
                : DailyMissionsManager.IsObjectiveRewardClaimed(objective.ObjectiveID) ? State.Claimed : State.Completed;
            m_scrollGridEntries.Add(new(objective, task, state));
        }
        m_room.Preferred = new(-1, m_scrollGridEntries.Count * StoryHubObjectiveScrollEntryUI.Height + 2 * Gap.Base);
        m_scrollGridEntries.InsertionSort(CompareObjectives);
        if (m_scrollGrid.Provider == null) m_scrollGrid.Provider = this;
        else m_scrollGrid.ResetAll(resetScrollPosition: true);
    }

    public static int CompareObjectives(ScrollEntry a, ScrollEntry b) => Rank(a.UIState).CompareTo(Rank(b.UIState));

    public int ScrollGridItemCount() => m_scrollGridEntries.Count;
    public Prefab ScrollGridTemplate(int itemIndex) => s_objectiveEntryUI;

    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex)
    {
        var (objective, task, state) = m_scrollGridEntries[itemIndex];
        ((StoryHubObjectiveScrollEntryUI)cell).Init(objective, task, state, showSeparator: true);
    }

    static int Rank(State state) => state switch { State.Completed => 0, State.Current => 1, _ => 2 };
}
