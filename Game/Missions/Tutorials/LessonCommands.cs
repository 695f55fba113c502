using Quorvik.Tutorial;

/// <summary>Driver commands for tutorials.</summary>
static class LessonCommands
{
    public static void Add()
    {
        Driver.Add("skip-first-hour", "skip-first-hour", words =>
        {
            HxTutorialManager.CheatSkipFTUE(ftueOnly: true);
            HxDeepLinkManager.Instance.PerformDeepLink("MainHubScreen");
        });
        // The beginning of an ID selects several tutorials: "lesson BarrelRace".
        Driver.Add("lesson", "lesson ID", words =>
        {
            string id = words.Word();
            var found = HxTutorialManager.Instance.TutorialDataList.Where(lesson => lesson.TutorialId.StartsWith(id)).ToArray();
            if (found.Length == 0) throw new DriverException("There is no such tutorial.");
            foreach (var lesson in found) TutorialManager.Instance.ResetTutorial(lesson.TutorialId);
        });
        Driver.Add("bucket", "bucket NAME", words =>
            HxTutorialManager.Instance.SetFTUEABBucket(Enum.Parse<ABBucketSetup>(words.Word()), allowDebugChange: true));
        Driver.Add("learned", "learned ID", words => TutorialManager.Instance.MarkAndSaveCompleted(words.Word()));
        Driver.AddState("tutorial", () => TutorialManager.Instance.ActiveTutorial ?? "");
        // What the running tutorial highlights. Positions are counted from the top left, as in the command `pointer`.
        Driver.AddState("lit", static () => !TutorialViewController.Exists ? []
            : ((HxTutorialDarkenator)TutorialViewController.Instance.Darkenator).LitTargets.Select(static target => new
            {
                name = target.TargetTag, x = (int)Middle(target).X, y = (int)(Display.Size.Y - 1 - Middle(target).Y),
            }).ToArray());
        Driver.AddState("ftueComplete", () => HxTutorialManager.Instance.IsFTUEComplete());
    }

    static Vector2 Middle(TutorialTarget target) => ((RectTransform)target.Transform).OnScreen.Centre;
}
