using Game;
using Quorvik.Windows;

/// <summary>What covers the game while it changes.</summary>
static class LoadingScenes
{
    [Scene("BootLoadingScreen")]
    static void Boot(Scene scene) => scene.Add(new Box("BootLoadingScreen")
    {
        new Canvas { Layer = WindowLayers.Loading },
        new Image { Colour = Pieces.Leather },
        new CanvasGroup(),
        new WindowTransitionFadeEnter { Duration = 0.2f },
        new WindowTransitionFadeExit { Duration = 0.35f },
        new Box("Name", Pin.At(Align.Centre, 1400, 200, y: 60)) { Pieces.Heading("Ashgrove Dale", 128, Pieces.Cream) },
        new Box("Loading", Pin.At(Align.Bottom, 900, 160, y: 90))
        {
            new Box("Bar", Pin.Along(Side.Bottom, 20)) { Bar(Colour.Hex(0x6B3419), Pieces.Cream, out var bar) },
            new Box("Stage", Pin.Along(Side.Top, 80)) { new CanvasGroup(), new BootProgressText() },
        }.As(out var loading),
        new BootLoadingScreen { ProgressBar = bar, LoadingUI = loading },
    });

    [Scene("FadeToBlackLoadingScreen")]
    static void Fade(Scene scene) => scene.Add(new Box("FadeToBlackLoadingScreen")
    {
        new Canvas { Layer = WindowLayers.Loading },
        new Image { Colour = Pieces.Ink },
        new CanvasGroup(),
        new WindowTransitionFadeEnter { Duration = 0.15f },
        new WindowTransitionFadeExit { Duration = 0.25f },
        new LoadingScreen(),
    });

    [Scene("GameLoadingScreen")]
    static void Game(Scene scene) => scene.Add(new Box("GameLoadingScreen")
    {
        new Canvas { Layer = WindowLayers.Loading },
        new Image { Colour = Pieces.Paper },
        new CanvasGroup(),
        new WindowTransitionFadeEnter { Duration = 0.2f },
        new WindowTransitionFadeExit { Duration = 0.35f },
        new Box("Title", Pin.At(Align.Centre, 1400, 160, y: 60)) { Ui.Heading(Words.Of("loading.ride"), 84) },
        new Box("Bar", Pin.At(Align.Centre, 700, 20, y: -70)) { Bar(Pieces.Oat, Pieces.Leather, out var bar) },
        new GameLoadingScreen { ProgressBar = bar },
    });

    /// <summary>Glides after what it is told.</summary>
    static Box Bar(Colour track, Colour part, out LerpingProgressBarUI bar) => new("Track")
    {
        Pieces.Card(track),
        new Box("Fill") { Pieces.Card(part) }.As(out var fill),
        new LerpingProgressBarUI(fill.Transform).As(out bar),
    };
}
