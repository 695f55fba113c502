using Game;
using Quorvik.Core;
using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Home: the player's horse in the yard, and the ways out of it.</summary>
sealed class MainHubScreen : HxWindow
{
    /// <summary>The first pictures take longest; the loading screen still covers them.</summary>
    const int PicturesUnderCover = 2;

    IDisposable? m_view;

    /// <summary>Null while the hub is closed.</summary>
    public static MainHubScreen? Instance { get => field ? field : null; private set; }

    /// <summary>The yard stands still and unseen until the screen opens.</summary>
    public required SceneObject Yard { get; init; }
    /// <summary>Leads into a new ride.</summary>
    public required SceneObject RideOut { get; init; }
    /// <summary>Leads back to the ride that waits.</summary>
    public required SceneObject RideOn { get; init; }

    [Scene("MainHubScreen")]
    static void Build(Scene scene)
    {
        scene.Add(HubYard.Build(HorseLooks.Ridden).As(out var yard));
        var ways = new Box("Ways", Pin.At(Align.BottomRight, 400, 108, -Gap.Margin, Gap.Margin))
        {
            Way("hub.ride", "Ride out").As(out var rideOut),
            Way("hub.ride_on", "Ride on").As(out var rideOn),
        };
        scene.AddScreen(
            new MainHubScreen
            {
                Yard = yard, RideOut = rideOut, RideOn = rideOn, DisableInputActionMaps = true,
                MusicType = AudioManager.MusicTypes.MainHub, AmbienceType = AudioManager.AmbienceTypes.MenusOutside,
            },
            Title(),
            NamePlate(PlayerHorseManager.Instance.GetCurrentRidingHorse()),
            new Box("Small ways", Pin.At(Align.TopRight, 600, 72, -Gap.Margin, -Gap.Margin))
            {
                new Row { Spacing = Gap.Base, Alignment = Align.Right },
                Ui.Button(Words.Of("hub.settings"), static () => FlowManager.Instance.Trigger("SettingsPopup"), "Settings", "settings"),
                Ui.Button(Words.Of("hub.quit"), static () => ShowQuitPopup().Forget(), "Quit", "leave"),
            },
            ways);
    }

    /// <summary>The way back leads to a ride that waits.</summary>
    public override void HandleCancelButton()
    {
        if (IsRideWaiting) Ride();
        else base.HandleCancelButton();
    }

    protected override void OnCreate() => Instance = this;

    protected override async Task OnBeforeShow(FlowContext context)
    {
        await base.OnBeforeShow(context);
        m_view = LevelLoadingManager.Instance.ShowEnvironment();
        Yard.Active = true;
        for (int i = 0; i < PicturesUnderCover; i++) await Loop.NextFrame(DestroyToken);
        // Now that the land's pictures are on the graphics card, what they were read from can go.
        Memory.GiveBack();
    }

    protected override Task OnGainFocus(FlowContext context)
    {
        RideOut.Active = !IsRideWaiting;
        RideOn.Active = IsRideWaiting;
        // Enter and the gamepad lead out, not to the first button in the corner.
        if (!Focus.Selected) Focus.Select(IsRideWaiting ? RideOn : RideOut);
        return base.OnGainFocus(context);
    }

    protected override Task OnHide(FlowContext context)
    {
        Yard.Active = false;
        m_view?.Dispose();
        return base.OnHide(context);
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }

    static bool IsRideWaiting => GameManager.IsBefriendingMode();

    static void Ride() => LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext(), validateAndFixCurrentRidingHorse: true);

    static Box Title() => Plate("Title", Pin.At(Align.TopLeft, 0, 72, Gap.Margin, -Gap.Margin),
        Ui.Heading("Ashgrove Dale", TextSize.Title, Palette.Cream));

    static Box NamePlate(HorseModel? horse) => horse == null ? new("No horse") : Plate("Horse",
        Pin.At(Align.BottomLeft, 0, 108, Gap.Margin, Gap.Margin),
        Ui.Portrait("horse-head", 60),
        new Box("Words")
        {
            new Column { Alignment = Align.Left },
            Ui.Heading(SmartTextParser.Escape(horse.HorseName), TextSize.Title, Palette.Cream),
            Ui.Text(Words.Of($"hub.horse.{horse.Gender}", horse.GetFormattedHorseHeight()), colour: Palette.CreamSoft),
        });

    /// <summary>As wide as what stands on it.</summary>
    static Box Plate(string name, Pin pin, params IEnumerable<SceneObject> contents) => new(name, pin)
    {
        Skin.Surface("plate"),
        new SizeFitter { Fits = Axis.Width },
        new Row { Padding = new(Gap.Roomy, 0), Spacing = Gap.Base, Alignment = Align.Left },
        contents,
    };

    static Box Way(string key, string name)
    {
        var button = Ui.Button(Words.Of(key), Ride, name, "horseshoe", ButtonLook.Large);
        button.Active = false;
        return button;
    }
}
