using Quorvik.UI;

/// <summary>Layout of the result.</summary>
sealed partial class TimeTrialResultsScreen
{
    readonly TimeTrialDataComposite m_timeTrialDataComposite = new();
    readonly NPCChallengerDataComposite m_npcChallengerDataComposite = new();
    readonly List<SceneObject> m_incompleteCourseUI = [], m_completeCourseUI = [], m_npcChallengerOnlyUI = [],
        m_disableIfNPCChallengerUI = [];
    readonly Box m_retryButton;
    readonly TimeTrialTargetTimeUI m_achievedTime, m_elapsedTime;
    readonly TimeTrialStarGroupUI m_timeTrialStarGroupUI, m_failedTimeTrialStarGroupUI;
    readonly NPCChallengerStarGoalUI m_challengerStarGroupUI;
    readonly LocaliseSmartText m_flavourText, m_gatesCompletedText, m_courseCompleteText;

    TimeTrialResultsScreen() : base(GameMode.TimeTrials, "trials.result.best")
    {
        var finished = StarsOf(out m_timeTrialStarGroupUI);
        var failed = StarsOf(out m_failedTimeTrialStarGroupUI);
        var goal = NPCChallengerStarGoalUI.Build(out m_challengerStarGroupUI, ResultsSheet.StarSize);
        var left = Time("trials.result.left", TextSize.Display, out m_achievedTime);
        var taken = Time("trials.result.taken", TextSize.Heading, out m_elapsedTime);
        var flavour = Ui.Text(Words.Of("time_trial.results.flavour.good_time", ""));
        m_flavourText = flavour.Get<LocaliseSmartText>()!;
        var gates = Ui.Label(Words.Of("trials.result.gates", 0, 0));
        m_gatesCompletedText = gates.Get<LocaliseSmartText>()!;
        m_incompleteCourseUI.Add(new Box("Gates")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, Ui.Icon("flag", 36), gates,
        });
        var done = Ui.Text(Words.Of("time_trial.course_completed", ""), TextSize.Small, colour: Palette.InkSoft);
        m_courseCompleteText = done.Get<LocaliseSmartText>()!;
        m_completeCourseUI.AddRange([left, done]);
        m_npcChallengerOnlyUI.Add(goal);
        m_disableIfNPCChallengerUI.AddRange([finished, failed]);
        m_retryButton = Ui.Button(Words.Of("barrels.result.again"), RetryOnClick, "Again", "refresh");
        Sheet = ResultsSheet.Build(TrialCards.Name(TextSize.Figure, Palette.Cream),
            finished, failed, goal, m_starCount, left, taken, m_incompleteCourseUI[0], flavour, done,
            m_personalBestGO, m_challengeSuccess, m_challengeFailure, ResultsSheet.WayOn(SkipButton, m_retryButton, ContinueButton));
        foreach (var part in (Component[])[m_timeTrialDataComposite, m_horseComposite, m_npcChallengerDataComposite]) Sheet.Add(part);
    }

    Box Sheet { get; }

    [Scene("TimeTrialResultsScreen")]
    static void Build(Scene scene)
    {
        var screen = new TimeTrialResultsScreen { DisableInputActionMaps = true };
        scene.AddScreen(screen, screen.Sheet);
    }

    [Tour("TimeTrialResultsScreen", From = "Game")]
    static object Arrived()
    {
        TimeTrialOverviewScreen.LarkDash();
        return new ContextData(TimeTrialManager.TimeTrialTypes.Countdown, 31.25f, 8, 8, 22.4f, NewPersonalBest: true);
    }

    static Box StarsOf(out TimeTrialStarGroupUI group)
    {
        var stars = StarGroupUI.Build(out var starsUI, ResultsSheet.StarSize);
        stars.Add(group = new() { StarsUI = starsUI, ShowBestTime = false, Animate = true });
        return stars;
    }

    static Box Time(string says, float size, out TimeTrialTargetTimeUI time)
    {
        var figure = Ui.Label("", size);
        figure.Add(time = new() { Text = figure.Get<ASmartText>()!, ShowCustomValue = true });
        return new("Time")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, figure,
            Ui.Text(Words.Of(says), TextSize.Small, colour: Palette.InkSoft),
        };
    }
}
