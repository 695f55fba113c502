using Quorvik.UI;

/// <summary>All that is written stands on the left, so that horse and rider have the rest.</summary>
sealed partial class BarrelRacingResultsScreen
{
    const float Width = 640, StarSize = 84, Ribbon = 54;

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
        m_personalBestGO = Praise("barrels.result.best", "stopwatch");
        m_challengeSuccess = Praise("barrels.result.challenge_won", "trophy");
        m_challengeFailure = Praise("barrels.result.challenge_lost", "flag");
        var done = Ui.Text(Words.Of("barrels.result.done"));
        var missed = Ui.Text(Words.Of("barrels.result.missed"));
        m_completeCourseUI.Add(done);
        m_incompleteCourseUI.Add(missed);
        m_skipButton = Ui.Button(Words.Of("barrels.result.skip"), SkipOnClick, "Skip");
        m_continueButton = Ui.MainButton(Words.Of("core.continue"), NextOnClick, "Continue");
        m_restartButton = Ui.Button(Words.Of("barrels.result.again"), RetryRace, "Again", "refresh");
        var stars = StarGroupUI.Build(out m_starGroupUI, StarSize);
        Sheet = new("Sheet", Pin.At(Align.Left, Width, 0, Gap.Margin, 0))
        {
            Ui.Paper(), new SizeFitter { Fits = Axis.Height },
            new Column
            {
                Padding = new(Gap.Roomy, Gap.Roomy, Gap.Roomy, 2 * Gap.Roomy), Spacing = Gap.Base,
                Alignment = Align.Top, Expands = Axis.Width,
            },
            new TweenAnimator { EntrySequence = Moves.SlideIn(Side.Left, Pace.PageTurn) },
            m_barrelRaceDataComposite, m_horseComposite, new BarrelRacingTitleUI { TitleText = title.Get<ASmartText>()! },
            new Box("Title", Pin.Along(Side.Top, Ribbon) with { Position = new(0, Ribbon / 2) })
            {
                new LayoutElement { LeaveOut = true }, new Row { Alignment = Align.Centre }, Ui.Ribbon(title),
            },
            stars, time,
            new Box("Barrels") { new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, Ui.Icon("barrel", 36), barrels },
            done, missed, m_personalBestGO, m_challengeSuccess, m_challengeFailure,
            new Box("Way on")
            {
                new Row { Spacing = Gap.Base, Alignment = Align.Centre }, new LayoutElement { Min = new(-1, 64) },
                m_skipButton, m_restartButton, m_continueButton,
            },
        };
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

    static Box Praise(string text, string icon) => new(text, active: false)
    {
        Skin.Surface("mat", "legendaryMat"), new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Tight, Alignment = Align.Centre },
        new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.PopIn() },
        Ui.Icon(icon, 36), Ui.Label(Words.Of(text)),
    };
}
