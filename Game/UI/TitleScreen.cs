using Game;

/// <summary>The first thing a player sees.</summary>
sealed class TitleScreen : HxWindow
{
    [Scene("TitleScreen")]
    static void Build(Scene scene) => scene.AddScreen(new TitleScreen { MusicType = AudioManager.MusicTypes.Boot },
        new Box("Ground") { new Image { Colour = Pieces.Leather } },
        new Box("Name", Pin.At(Align.Centre, 1400, 200, y: 160)) { Pieces.Heading("Ashgrove Dale", 128, Pieces.Cream) },
        new Box("Choices", Pin.At(Align.Centre, 420, 300, y: -140))
        {
            new Column { Spacing = 20, Alignment = Align.Centre },
            Ui.Button(Words.Of("title.ride"), Ride, "Ride"),
            Ui.Button(Words.Of("core.leave"), () => ShowQuitPopup().Forget(), "Leave"),
        });

    static void Ride() => LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext());
}
