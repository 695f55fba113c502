/// <summary>Sets the story of the practice game to a point where a conversation is next.</summary>
static class PracticeStory
{
    const string Mission = "m10";

    [Practice]
    static void SetUp(GameState game)
    {
        var mission = BalancingManager.Get<StoryMissionTable>().Get(Mission)!;
        var objectives = BalancingManager.Get<MissionObjectiveTable>();
        int last = objectives.GetAllObjectivesForMission(Mission).Max(row => row.ObjectiveNum);
        game.StoryProgress.AddNewStorylineProgress(mission.Storyline).SetCurrentProgress(mission.ChapterNum, mission.MissionNum, last,
            objectives.GetMissionObjectives(Mission, last).Select(row => row.GUID));
    }
}
