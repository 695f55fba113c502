/// <summary>Driver commands for reading and changing the progress of the story.</summary>
static class StoryCommands
{
    const string Main = StoryManager.MAIN_STORYLINE_ID;

    public static void Add()
    {
        Driver.AddState("story", static () => new
        {
            chapter = StoryManager.Instance.GetCurrentChapterNum(Main), mission = StoryManager.Instance.GetCurrentMissionNum(Main),
            id = StoryManager.Instance.GetCurrentMission(Main)?.MissionID,
            step = StoryManager.Instance.GetCurrentObjectiveNum(Main), talk = ConversationPopup.CurrentConversationID,
            // The open tasks; empty while the mission is locked.
            open = StoryManager.Instance.GetCurrentTasks(Main).Select(static task => task.ObjectiveID).ToArray(),
            isOver = StoryManager.Instance.HasCompletedAllAvailableMissions(Main),
        });
        Driver.Add("story", "story CHAPTER MISSION STEP", static words => StoryManager.Instance.OverrideStoryLineProgress(Main,
            (int)words.Number(), (int)words.Number(), (int)words.Number(), allowDecrement: true));
        Driver.Add("talk", "talk CONVERSATION", static words => ConversationPopup.Launch(words.Word()));
    }
}
