/// <summary>Parts that the HUDs of barrel races, flag chases and time trials share.</summary>
static class RaceHud
{
    /// <summary>Builds the plate at the top with the progress and the time.</summary>
    /// <param name="icon">What is counted.</param>
    /// <param name="about">The name of the course.</param>
    public static Box Plate(string icon, Box counter, Box clock, Box about) => new("Plate")
    {
        Skin.Surface("plate"), new Column { Padding = new(Gap.Roomy, Gap.Tight), Alignment = Align.Top },
        new Box("Run")
        {
            new Row { Spacing = Gap.Base, Alignment = Align.Centre },
            new Box("Icon", Pin.At(Align.Centre, 40, 40)) { Skin.Picture(Skin.LineIcon(icon), Palette.BrassLight) }, counter, clock,
        },
        about,
    };

    public static Box PauseButton(Action pause)
    {
        return RideMenuButtons.Button("pause", pause, "Pause").AboveKey(KeyHint.Build(
            static () => Sign(RidingKeys.NameOf(HxInputAction.Back_Button, 0)), static () => Sign(PadButtons.Label(PadButtons.Back))));

        // In the first hour, this key asks whether to leave the game.
        static string Sign(string key) => GameScreen.AsksToQuit ? "" : key;
    }

    /// <summary>Builds the corner with the buttons for pausing and leaving.</summary>
    public static Box Exit(params SceneObject[] buttons) =>
        new("Exit", Pin.At(Align.TopRight, 0, 0, -Gap.Margin, -Gap.Margin) with { KeepsSides = true })
        {
            new SizeFitter(), new Row { Spacing = Gap.Tight, Alignment = Align.TopRight }, buttons,
        };

    /// <summary>Shows a message for some seconds. If it is already visible, its animation starts again.</summary>
    public static async Task ShowFor(SceneObject message, float seconds, TimeKind time, CancellationToken stop)
    {
        message.Active = false;
        message.Active = true;
        await Loop.Delay(seconds, time, stop);
        message.Active = false;
    }
}
