using Quorvik.UI;

/// <summary>Layout of the result, with the portraits of the first riders.</summary>
sealed partial class FlagChaseResultsScreen
{
    const float PlayersFace = 176, OthersFace = 120;

    readonly FlagChaseComposite m_flagChaseComposite = new();
    readonly NPCChallengerDataComposite m_npcChallengerDataComposite = new();
    readonly List<SceneObject> m_winningStateObjects = [], m_eliminatedStateObjects = [];
    readonly Box m_ftueRestartButton, m_starGroup, m_challengerStars;
    readonly ASmartText m_totalTimeText;
    readonly StarGroupUI m_starGroupUI;
    readonly NPCChallengerStarGoalUI m_challengerStarGroupUI;
    readonly PlacementPortraitUI m_leftNPCPortrait, m_playerPortrait, m_rightNPCPortrait;

    FlagChaseResultsScreen() : base(GameMode.FlagChase, "flags.result.best")
    {
        var title = Ui.Heading("", TextSize.Figure, Palette.Cream);
        var time = Ui.Label("", TextSize.Display);
        m_totalTimeText = time.Get<ASmartText>()!;
        var (won, lost) = (Ui.TextInTurn("flags.result.won"), Ui.TextInTurn("flags.result.out"));
        m_winningStateObjects.Add(won);
        m_eliminatedStateObjects.Add(lost);
        m_ftueRestartButton = Ui.Button(Words.Of("barrels.result.again"), RetryRace, "Lesson again", "refresh");
        m_starGroup = StarGroupUI.Build(out m_starGroupUI, ResultsSheet.StarSize);
        m_challengerStars = NPCChallengerStarGoalUI.Build(out m_challengerStarGroupUI, ResultsSheet.StarSize);
        Sheet = ResultsSheet.Build(title,
            new Box("Places")
            {
                new Row { Spacing = Gap.Tight, Alignment = Align.Bottom },
                PlacementPortraitUI.Build(OthersFace, out m_leftNPCPortrait), PlacementPortraitUI.Build(PlayersFace, out m_playerPortrait),
                PlacementPortraitUI.Build(OthersFace, out m_rightNPCPortrait),
            },
            m_starGroup, m_challengerStars, m_starCount, time, won, lost, m_personalBestGO, m_challengeSuccess, m_challengeFailure,
            ResultsSheet.WayOn(SkipButton, m_ftueRestartButton, m_restartButton, ContinueButton));
        foreach (var part in (Component[])[m_flagChaseComposite, m_horseComposite, m_npcChallengerDataComposite,
            new FlagChaseTitleUI(title.Get<ASmartText>()!)]) Sheet.Add(part);
    }

    Box Sheet { get; }

    [Scene("FlagChaseResultsScreen")]
    static void Build(Scene scene)
    {
        var screen = new FlagChaseResultsScreen { DisableInputActionMaps = true };
        scene.AddScreen(screen, screen.Sheet);
    }

    [Tour("FlagChaseResultsScreen", From = "Game")]
    static object First()
    {
        FlagChaseOverviewScreen.MilkRun();
        return new ContextData(71.4f, 5, 5, NewPersonalBest: true, PlayerPlacement: 1, null);
    }
}
