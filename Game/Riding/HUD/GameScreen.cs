using Quorvik.UI;

/// <summary>The window in which the player rides.</summary>
sealed class GameScreen : HxWindow
{
    public const float Dial = 176;

    static readonly Pin s_dial = Pin.At(Align.BottomLeft, Dial, Dial, Gap.Margin, Gap.Margin);

    /// <summary>The free part of the screen turns the view; all else keeps to its edges.</summary>
    public static void Build(Scene scene, out RectTransform staminaPlace, out TouchCameraController touch)
    {
        var stamina = Stamina(out var staminaUI);
        scene.AddScreen(new GameScreen { AmbienceType = AudioManager.AmbienceTypes.Riding },
            new Box("Look around", Pin.Fill()) { new TouchCameraController().As(out touch) },
            new Box("HUD", Pin.Fill())
            {
                Controls(out var controls),
                stamina,
                RideHints.Build(out var hints),
            }.As(out var hud),
            new Box("Owner") { new GameHUD { Hud = hud, ControlsHUD = controls, StaminaTerrainUI = staminaUI, Hints = hints } });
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

    /// <summary>A gauge over the top of the dial; a horse with more breath has a longer one.</summary>
    static Box Stamina(out StaminaTerrainUI stamina) => new("Stamina", s_dial)
    {
        new CanvasGroup { TakesPointers = false }.As(out var group),
        new Box("Backing", Pin.Fill(9))
        {
            new RadialProgressBarUIElement { StartAngle = -60, EndAngle = 300, Thickness = 0.25f }.As(out var backing),
        },
        new Box("Bar", Pin.Fill(12))
        {
            new RadialProgressBarUIElement { StartAngle = -60, EndAngle = 300, Thickness = 0.178f }.As(out var bar),
        },
        new Box("Ground", Pin.At(Align.Centre, 24, 24, y: 36))
        {
            new Image { Colour = Palette.Cream, TakesPointers = false }.As(out var icon),
        },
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

    /// <summary>The gait, over the keys that change it.</summary>
    static Box Gait(out LocaliseSmartText text)
    {
        var label = Ui.Heading("", TextSize.Heading, Palette.Cream);
        label.Add(text = new LocaliseSmartText { Key = "gameplay.gait.0" });
        return new("Pace", s_dial)
        {
            new Box("Dial") { Disc() },
            new Box("Gait", Pin.At(Align.Centre, 150, 44, y: 4)) { label },
            new Box("Keys", Pin.At(Align.Centre, 150, 36, y: -38))
            {
                new Row { Spacing = Gap.Hair, Alignment = Align.Centre },
                Sign("minus"), KeyHint.Build(HxInputAction.HorseGaitDown, pad: "LT"),
                KeyHint.Build(HxInputAction.HorseGaitUp, pad: "RT"), Sign("plus"),
            },
        };
    }

    static Box Sign(string icon) => new("Sign")
    {
        new LayoutElement { Preferred = new(16, 16) }, Skin.Picture(Skin.LineIcon(icon), Palette.CreamSoft),
    };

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
