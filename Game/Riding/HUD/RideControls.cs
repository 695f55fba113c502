using Quorvik.UI;

/// <summary>The dial that tells the gait, and the stick and buttons for fingers.</summary>
static class RideControls
{
    const float StickReach = 620, ButtonSize = 140;

    public static Box Build(Pin dial, out GameControlsHUD controls)
    {
        var stick = Stick();
        var up = TouchButton("gait-up", "arrow-up");
        var down = TouchButton("gait-down", "arrow-down");
        var turn = TouchButton("quick-turn", "refresh");
        return new("Controls")
        {
            new CanvasGroup().As(out var all),
            Gait(dial, out var gait),
            stick,
            new Box("Touch buttons", Pin.At(Align.BottomRight, 0, 0, -Gap.Margin, 2 * Gap.Margin))
            {
                new SizeFitter(),
                new Row { Spacing = Gap.Roomy, Alignment = Align.Centre },
                new Box("Gaits") { new Column { Spacing = Gap.Base }, up, down },
                turn,
            },
            new GameControlsHUD
            {
                Group = all,
                CurrentGaitText = gait,
                HorseControls = { stick, up, down, turn },
                GaitUpButton = up.Get<CanvasGroup>()!,
                GaitDownButton = down.Get<CanvasGroup>()!,
                QuickTurnButton = turn.Get<CanvasGroup>()!,
                SprintGaitButtonGlow = Glow(up),
                QuickTurnButtonGlow = Glow(turn),
            }.As(out controls),
        };
    }

    /// <summary>The gait, over the keys that change it.</summary>
    static Box Gait(Pin dial, out LocaliseSmartText text)
    {
        var label = Ui.Heading("", TextSize.Heading, Palette.Cream);
        label.Add(text = new LocaliseSmartText { Key = "gameplay.gait.0" });
        return new("Pace", dial)
        {
            new Box("Dial") { Disc() },
            new Box("Gait", Pin.At(Align.Centre, 150, 44, y: 4)) { label },
            new Box("Keys", Pin.At(Align.Centre, 150, 36, y: -38))
            {
                new Row { Spacing = Gap.Hair, Alignment = Align.Centre },
                Sign("minus"),
                KeyHint.Build(HxInputAction.HorseGaitDown, pad: "LT"),
                KeyHint.Build(HxInputAction.HorseGaitUp, pad: "RT"),
                Sign("plus"),
            },
        };
    }

    static Box Sign(string icon) => new("Sign")
    {
        new LayoutElement { Preferred = new(16, 16) },
        Skin.Picture(Skin.LineIcon(icon), Palette.CreamSoft),
    };

    /// <summary>It comes to where the finger goes down.</summary>
    static Box Stick() => new("Stick", Pin.At(Align.BottomLeft, StickReach, StickReach))
    {
        new Box("Ring", Pin.At(Align.Centre, 200, 200)) { Disc() }.As(out var ring),
        new Box("Knob", Pin.At(Align.Centre, 90, 90, x: -40, y: -60)) { Disc("cream", 0.8f) }.As(out var knob),
        new OnScreenJoystick
        {
            InputControl = "steer",
            DragDistanceForMaxValue = 100,
            JoystickVisual = knob.Transform,
            VisualBacking = ring.Transform,
        },
    };

    static Box TouchButton(string control, string icon) => new(control)
    {
        new LayoutElement { Preferred = new(ButtonSize, ButtonSize) },
        new CanvasGroup(),
        new Box("Face") { Disc() },
        new Box("Glow", active: false) { Skin.Ring("pad", "chosen") },
        new Box("Sign", Pin.At(Align.Centre, 72, 72)) { Skin.Picture(Skin.LineIcon(icon), Palette.Cream) },
        new OnScreenButton { InputControl = control },
    };

    static SceneObject Glow(SceneObject button) => button.Transform.Find("Glow")!.Owner;

    /// <summary>Round at any size; fingers go to the control itself.</summary>
    static Image Disc(string variant = "", float alpha = 1)
    {
        var disc = Skin.Surface("pad", variant);
        disc.Kind = ImageKind.Simple;
        disc.Colour = Colour.White with { A = alpha };
        disc.TakesPointers = false;
        return disc;
    }
}
