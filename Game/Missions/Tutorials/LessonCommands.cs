using Quorvik.Tutorial;

/// <summary>Lessons for journeys.</summary>
static class LessonCommands
{
    public static void Add()
    {
        Driver.Add("skip-first-hour", "skip-first-hour", words => HxTutorialManager.CheatSkipFTUE(ftueOnly: true));
        Driver.Add("lesson", "lesson ID", words => TutorialManager.Instance.ResetTutorial(words.Word()));
        Driver.Tell("tutorial", () => TutorialManager.Instance.ActiveTutorial ?? "");
        Driver.Tell("ftueComplete", () => HxTutorialManager.Instance.IsFTUEComplete());
    }
}
