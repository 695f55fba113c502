/// <summary>The first thing a player sees: the valley, and the way into it.</summary>
sealed class TitleScreen : HxWindow
{
    [Scene("TitleScreen")]
    static void Build(Scene scene)
    {
        scene.Add(new("View", at: new(260, 46, -60)) { new VirtualCamera { Lens = new(45, 0.1f, 3000) }, new SlowLook { Heading = 300, Pitch = 5 } });
        scene.AddScreen(new TitleScreen { MusicType = AudioManager.MusicTypes.Boot },
            new Box("Card", Pin.At(Align.Left, 620, 0, x: 96))
            {
                Ui.Paper(),
                new Column { Padding = new(56, 64), Spacing = 24, Alignment = Align.Centre },
                new SizeFitter { Fits = Axis.Height },
                Ui.Heading("Ashgrove Dale", 76),
                new Box("Gap", Pin.At(Align.Centre, 10, 16)),
                Ui.MainButton(Words.Of("title.ride"), Ride, "Ride"),
                Ui.Button(Words.Of("core.leave"), () => ShowQuitPopup().Forget(), "Leave"),
            });
    }

    static void Ride() => LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext());
}

/// <summary>Looks a little to and fro.</summary>
sealed class SlowLook : Component
{
    const float Degrees = 5, Seconds = 60;

    public float Heading { get; init; }
    public float Pitch { get; init; }

    protected override void OnUpdate() =>
        Transform.Rotation = Angles.FromEuler(new(Pitch, Heading + Degrees * MathF.Sin((float)(Clock.Now / Seconds % 1) * MathF.Tau), 0));
}
