using Quorvik.UI;

sealed partial class BarrelRacingResultsScreen
{
    readonly BarrelRaceComposite m_barrelRaceDataComposite = new();
    readonly HorseModelComposite m_horseComposite = new();
    readonly List<SceneObject> m_incompleteCourseUI = [], m_completeCourseUI = [];
    readonly Box m_personalBestGO, m_challengeSuccess, m_challengeFailure, m_skipButton, m_continueButton, m_restartButton;
    readonly ASmartText m_finalTimeText;
    readonly LocaliseSmartText m_barrelsText;
    readonly StarGroupUI m_starGroupUI;

    BarrelRacingResultsScreen()
    {
        var title = Ui.Heading("", TextSize.Title, Palette.Cream);
        var time = Ui.Heading("", TextSize.Display);
        m_finalTimeText = time.Get<ASmartText>()!;
        var barrels = Ui.Label(Words.Of("barrels.result.barrels", 3, 3));
        m_barrelsText = barrels.Get<LocaliseSmartText>()!;
        m_personalBestGO = ResultsSheet.Praise("barrels.result.best", "stopwatch");
        m_challengeSuccess = ResultsSheet.Praise("barrels.result.challenge_won", "trophy");
        m_challengeFailure = ResultsSheet.Praise("barrels.result.challenge_lost", "flag");
        var done = Ui.Text(Words.Of("barrels.result.done"));
        var missed = Ui.Text(Words.Of("barrels.result.missed"));
        m_completeCourseUI.Add(done);
        m_incompleteCourseUI.Add(missed);
        m_skipButton = Ui.Button(Words.Of("barrels.result.skip"), SkipOnClick, "Skip");
        m_continueButton = Ui.MainButton(Words.Of("core.continue"), NextOnClick, "Continue");
        m_restartButton = Ui.Button(Words.Of("barrels.result.again"), RetryRace, "Again", "refresh");
        var stars = StarGroupUI.Build(out m_starGroupUI, ResultsSheet.StarSize);
        Sheet = ResultsSheet.Build(title,
            stars, time,
            new Box("Barrels") { new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, Ui.Icon("barrel", 36), barrels },
            done, missed, m_personalBestGO, m_challengeSuccess, m_challengeFailure,
            ResultsSheet.WayOn(m_skipButton, m_restartButton, m_continueButton));
        foreach (var part in (Component[])[m_barrelRaceDataComposite, m_horseComposite,
            new BarrelRacingTitleUI { TitleText = title.Get<ASmartText>()! }]) Sheet.Add(part);
    }

    Box Sheet { get; }

    [Scene("BarrelRacingResultsScreen")]
    static void Build(Scene scene)
    {
        var screen = new BarrelRacingResultsScreen { DisableInputActionMaps = true };
        scene.AddScreen(screen, screen.Sheet);
    }

    [Tour("BarrelRacingResultsScreen", From = "Game")]
    static object Clean()
    {
        BarrelRacingOverviewScreen.BaleWaltz();
        return new ContextData(21.4f, 3, 3, NewPersonalBest: true);
    }
}
