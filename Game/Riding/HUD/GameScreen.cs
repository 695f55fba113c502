using Quorvik.UI;

/// <summary>The window in which the player rides.</summary>
sealed class GameScreen : HxWindow
{
    /// <summary>The free part of the screen turns the view; all else stands around the horse, which stays in the middle.</summary>
    public static void Build(Scene scene, out RectTransform staminaPlace, out TouchCameraController touch)
    {
        var stamina = Stamina(out var staminaUI);
        scene.AddScreen(new GameScreen { AmbienceType = AudioManager.AmbienceTypes.Riding },
            new Box("Look around", Pin.Fill()) { new TouchCameraController().As(out touch) },
            new Box("HUD", Pin.Fill())
            {
                stamina,
                Controls(out var controls),
            }.As(out var hud),
            new Box("Owner") { new GameHUD { Hud = hud, ControlsHUD = controls, StaminaTerrainUI = staminaUI } });
        staminaPlace = (RectTransform)stamina.Transform;
    }

    /// <summary>Home, while the ride waits.</summary>
    public override void HandleCancelButton()
    {
        if (GameplaySystemsManager.GetSystem<GameManager>() is not { } game) return;
        game.ExitOutOfGame();
        HxDeepLinkManager.Instance.PerformDeepLink("MainHubScreen");
        LevelLoadingManager.Instance.LevelEnd();
    }

    static Box Stamina(out StaminaTerrainUI stamina) => new("Stamina", Pin.At(Align.Centre, 96, 96, x: 210, y: 40))
    {
        new CanvasGroup { TakesPointers = false }.As(out var group),
        new Box("Backing", Pin.Fill()) { new RadialProgressBarUIElement { AnglePadding = 2, Thickness = 0.24f }.As(out var backing) },
        new Box("Bar", Pin.Fill(4)) { new RadialProgressBarUIElement { Thickness = 0.17f }.As(out var bar) },
        new Box("Ground", Pin.At(Align.Centre, 44, 44)) { new Image { Colour = Palette.Cream, TakesPointers = false }.As(out var icon) },
        new RadialProgressBarUI { Backing = backing, Bar = bar }.As(out var ring),
        new StaminaTerrainUI
        {
            RadialProgressBar = ring, CanvasGroup = group, EffectIcon = icon,
            TrailEffectIcon = Skin.LineIcon("trail"), WaterEffectIcon = Skin.LineIcon("drop"),
        }.As(out stamina),
    };

    static Box Controls(out GameControlsHUD controls)
    {
        var stick = Stick();
        var up = Button("Gait up", "gait-up", 300, 250, "arrow-up", out var upGroup, out var upGlow);
        var down = Button("Gait down", "gait-down", 300, 90, "arrow-down", out var downGroup, out _);
        var turn = Button("Quick turn", "quick-turn", 130, 170, "refresh", out var turnGroup, out var turnGlow);
        return new("Controls", Pin.Fill())
        {
            new CanvasGroup().As(out var all),
            Gait(out var gait),
            stick, up, down, turn,
            new GameControlsHUD
            {
                Group = all, CurrentGaitText = gait, HorseControls = { stick, up, down, turn },
                GaitUpButton = upGroup, GaitDownButton = downGroup,
                QuickTurnButton = turnGroup, SprintGaitButtonGlow = upGlow, QuickTurnButtonGlow = turnGlow,
            }.As(out controls),
        };
    }

    /// <summary>The gait, between the keys that change it.</summary>
    static Box Gait(out LocaliseSmartText text)
    {
        var label = Ui.Label("", colour: Palette.Cream);
        label.Add(text = new LocaliseSmartText { Key = "gameplay.gait.0" });
        return new("Pace", Pin.At(Align.BottomLeft, 320, 52, Gap.Margin, Gap.Margin))
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Left },
            KeyHint.Build(HxInputAction.HorseGaitDown),
            new Box("Gait", Pin.At(Align.Centre, 180, 52)) { Plate("chip"), label },
            KeyHint.Build(HxInputAction.HorseGaitUp),
        };
    }

    static Box Stick() => new("Stick", Pin.At(Align.BottomLeft, 620, 620))
    {
        new Box("Ring", Pin.At(Align.Centre, 200, 200)) { Disc() }.As(out var ring),
        new Box("Knob", Pin.At(Align.Centre, 90, 90, x: -40, y: -60)) { Disc("cream", 0.8f) }.As(out var knob),
        new OnScreenJoystick
        {
            InputControl = "steer", DragDistanceForMaxValue = 100,
            JoystickVisual = (RectTransform)knob.Transform, VisualBacking = (RectTransform)ring.Transform,
        },
    };

    static Box Button(string name, string control, float right, float bottom, string sign, out CanvasGroup group, out SceneObject glow) =>
        new(name, Pin.At(Align.BottomRight, 140, 140, x: -right + 70, y: bottom))
        {
            new CanvasGroup().As(out group),
            new Box("Face") { Disc() },
            new Box("Glow", active: false) { Skin.Ring("pad", "chosen") }.As(out glow),
            new Box("Sign", Pin.At(Align.Centre, 72, 72)) { Skin.Picture(Skin.LineIcon(sign), Palette.Cream) },
            new OnScreenButton { InputControl = control },
        };

    /// <summary>Round at any size.</summary>
    static Image Disc(string variant = "", float alpha = 1)
    {
        var disc = Plate("pad", variant);
        disc.Kind = ImageKind.Simple;
        disc.Colour = Colour.White with { A = alpha };
        return disc;
    }

    /// <summary>Fingers go to the controls themselves.</summary>
    static Image Plate(string surface, string variant = "")
    {
        var plate = Skin.Surface(surface, variant);
        plate.TakesPointers = false;
        return plate;
    }
}
