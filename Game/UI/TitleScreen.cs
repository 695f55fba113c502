using Quorvik.TreeFlowManager;

/// <summary>The first thing a player sees: the way into the valley, and soon the valley itself.</summary>
sealed class TitleScreen : HxWindow
{
    Routine? m_view;

    /// <summary>Hides the valley until it is drawn.</summary>
    public required Image Curtain { get; init; }

    [Scene("TitleScreen")]
    static void Build(Scene scene)
    {
        scene.Add(new("View", at: new(260, 46, -60))
        {
            new VirtualCamera { Lens = new(45, 0.1f, 3000) },
            new SlowLook { Heading = 300, Pitch = 5 },
        });
        var curtain = new Image { Colour = Palette.Leather };
        scene.AddScreen(new TitleScreen { MusicType = AudioManager.MusicTypes.Boot, Curtain = curtain },
            new Box("Curtain") { curtain },
            Ui.Notebook("Card", Pin.At(Align.Left, 560, 460, x: 96), out var page));
        page.Add(new Column { Padding = new(Gap.Wide, Gap.Wide), Spacing = Gap.Base, Alignment = Align.Centre, Expands = Axis.Width });
        page.Add(Ui.Heading("Ashgrove Dale", 64));
        page.Add(new Box("Gap", Pin.At(Align.Centre, 10, Gap.Base)));
        page.Add(Ui.MainButton(Words.Of("title.ride"), Ride, "Ride", "horseshoe"));
        page.Add(Ui.Button(Words.Of("core.leave"), () => ShowQuitPopup().Forget(), "Leave", type: ButtonLook.Quiet));
    }

    protected override Task OnGainFocus(FlowContext context)
    {
        if (m_view is not { IsRunning: true }) m_view = Run(ShowValley);
        return base.OnGainFocus(context);
    }

    protected override Task OnHide(FlowContext context)
    {
        m_view?.Stop();
        return base.OnHide(context);
    }

    /// <summary>Its first picture takes long: the player should not wait for the buttons meanwhile.</summary>
    async Task ShowValley(CancellationToken stop)
    {
        await Loop.Delay(0.4, TimeKind.Real, stop);
        using var view = LevelLoadingManager.Instance.ShowEnvironment();
        await Loop.NextFrame(stop);
        await Loop.NextFrame(stop);
        await Tween.Run(0.8f, share => Curtain.Colour = Curtain.Colour with { A = 1 - share }).OwnedBy(this).Wait(stop);
        await Loop.Until(static () => false, stop);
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
