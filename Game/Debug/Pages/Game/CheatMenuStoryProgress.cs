/// <summary>Page for the player's progress in the story, with all chapters and missions.</summary>
sealed class CheatMenuStoryProgress : Component
{
    DropDown m_chapterDropdown = null!, m_missionDropdown = null!, m_objectiveDropdown = null!;
    List<StoryMission> m_storyMissions = [], m_chapterMissions = [];
    List<MissionObjective> m_objectives = [];

    public static Box Build()
    {
        var page = new CheatMenuStoryProgress();
        return CheatUi.Page(page,
            CheatUi.DropDown("Chapter", _ => page.RefreshMissionDropdown(), out page.m_chapterDropdown),
            CheatUi.DropDown("Mission", _ => page.RefreshObjectiveDropdown(), out page.m_missionDropdown),
            CheatUi.DropDown("Objective", static _ => { }, out page.m_objectiveDropdown),
            CheatUi.Buttons(CheatUi.Inert("Set story progress")));
    }

    protected override void OnEnable()
    {
        m_storyMissions = BalancingManager.Get<StoryMissionTable>().GetStorylineMissions(StoryManager.MAIN_STORYLINE_ID);
        RefreshChapterDropdown();
        ShowCurrentProgress();
    }

    /// <summary>A player who is beyond the last entry of the table is shown at the end.</summary>
    void ShowCurrentProgress()
    {
        var story = StoryManager.Instance;
        Choose(m_chapterDropdown, story.GetCurrentChapterNum(StoryManager.MAIN_STORYLINE_ID));
        RefreshMissionDropdown();
        Choose(m_missionDropdown, story.GetCurrentMissionNum(StoryManager.MAIN_STORYLINE_ID));
        RefreshObjectiveDropdown();
        int objective = story.GetCurrentObjectiveNum(StoryManager.MAIN_STORYLINE_ID);
        m_objectiveDropdown.Show(Math.Max(m_objectives.FindIndex(row => row.ObjectiveNum == objective), 0));
    }

    static void Choose(DropDown menu, int number) => menu.Show(Math.Min(number, menu.Options.Count) - 1);

    void RefreshChapterDropdown()
    {
        m_chapterDropdown.Fill([.. m_storyMissions.Select(static row => $"Chapter {row.ChapterNum:N0}").Distinct()]);
        RefreshMissionDropdown();
    }

    void RefreshMissionDropdown()
    {
        int chapter = m_chapterDropdown.Value + 1;
        m_chapterMissions = m_storyMissions.FindAll(row => row.ChapterNum == chapter);
        m_missionDropdown.Fill([.. m_chapterMissions.Select(static row => $"Mission {row.MissionNum:N0} - {row.MissionID}")]);
        RefreshObjectiveDropdown();
    }

    void RefreshObjectiveDropdown()
    {
        // A chapter may have no missions.
        m_objectives = m_chapterMissions.ElementAtOrDefault(m_missionDropdown.Value) is { } mission
            ? BalancingManager.Get<MissionObjectiveTable>().GetAllObjectivesForMission(mission.MissionID) : [];
        m_objectiveDropdown.Fill([.. m_objectives.Select(static row => $"Objective {row.ObjectiveNum:N0} - {row.ObjectiveID}")]);
    }
}
