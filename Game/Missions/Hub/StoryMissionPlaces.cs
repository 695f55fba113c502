/// <summary>The position of a mission relative to the player's progress.</summary>
enum StoryMissionPlace { Completed, Current, Future }

static class StoryMissionPlaces
{
    public static StoryMissionPlace Of(StoryMission mission)
    {
        var story = StoryManager.Instance;
        string storyline = mission.Storyline;
        if (story.HasCompletedAllAvailableMissions(storyline)) return StoryMissionPlace.Completed;
        int way = (mission.ChapterNum, mission.MissionNum)
            .CompareTo((story.GetCurrentChapterNum(storyline), story.GetCurrentMissionNum(storyline)));
        return way < 0 ? StoryMissionPlace.Completed : way == 0 ? StoryMissionPlace.Current : StoryMissionPlace.Future;
    }
}
