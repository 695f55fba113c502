using Game;
using Quorvik.UI;

using static Quorvik.UI.SelectionState;

/// <summary>What the game's buttons and toggles are made of.</summary>
static class ButtonLook
{
    /// <summary>The types of buttons; there is one main button on a screen, the thing most players want next.</summary>
    public const int Plain = 0, Main = 1, Quiet = 2, Card = 3, Tab = 4;

    static readonly ButtonTypeGraphicTintVisual.TintColour[] s_inks =
        [new(Plain, Pieces.Ink), new(Main, Pieces.Cream), new(Quiet, Pieces.Leather), new(Card, Pieces.Ink), new(Tab, Pieces.Ink)];

    public static SuperButtonConfig Config { get; } = new(
        Prefab.Of(PlainFace), Prefab.Of(MainFace), Prefab.Of(QuietFace), Prefab.Of(CardFace), Prefab.Of(TabFace),
        Prefab.Of(Icon), Prefab.Of(Label), Prefab.Of(Cost), Prefab.Of(Price), Prefab.Of(Chosen), Prefab.Of(Focus));

    /// <summary>A switch that slides from side to side.</summary>
    public static SuperButtonConfig Switch { get; } = new(Prefab.Of(SwitchTrack), Prefab.Of(Focus));

    static Box PlainFace() => Face(Plain, "secondary");
    static Box MainFace() => Face(Main, "primary");
    static Box CardFace() => Face(Card, "card");

    /// <summary>Only there while it is pointed at.</summary>
    static Box QuietFace() => new("Face")
    {
        new SuperButtonVisual { ButtonTypeMask = 1 << Quiet },
        new LayoutElement { LeaveOut = true },
        new Box("Ground") { Skin.Surface("quiet") }.As(out var ground),
        new ButtonStateToggleVisual(new ButtonStateToggleVisual.ToggleStateSet(Highlighted | Pressed, 0, ground)),
    };

    /// <summary>The open one is lighter.</summary>
    static Box TabFace() => new("Face")
    {
        new SuperButtonVisual { ButtonTypeMask = 1 << Tab },
        new LayoutElement { LeaveOut = true },
        new Box("Closed") { Skin.Surface("tab") }.As(out var closed),
        new Box("Open") { Skin.Surface("tabOpen", Pieces.Milk) }.As(out var open),
        new ButtonStateToggleVisual(new(Normal | Highlighted | Pressed | Selected | Disabled, ToggleOn, closed), new(ToggleOn, 0, open)),
    };

    static Box Face(int type, string surface) => new("Face")
    {
        new SuperButtonVisual { ButtonTypeMask = 1 << type },
        new LayoutElement { LeaveOut = true },
        Skin.Surface(surface).As(out var face),
        new Box("Shade") { Skin.Surface(surface, Colour.Clear).As(out var shade) },
        new ButtonStateShade(face, shade),
    };

    static Box Icon() => new("Icon")
    {
        new SuperButtonVisual(),
        new LayoutElement { Preferred = new(44, 44) },
        new Image { KeepAspect = true, TakesPointers = false }.As(out var image),
        new SuperButtonImageHandler(image),
    };

    static Box Label() => Words(text => new SuperButtonTextHandler(text));
    static Box Cost() => Words(text => new SuperButtonCostTextHandler(text));
    static Box Price() => Words(text => new SuperButtonRealCostTextHandler(text));

    static Box Words(Func<ASmartText, Component> handler)
    {
        var words = Pieces.Text("", 30);
        var label = words.Get<ASmartText>()!;
        words.Add(new SuperButtonVisual());
        words.Add(handler(label));
        words.Add(new ButtonTypeGraphicTintVisual(label)
        {
            ButtonTypeColourSet = s_inks, TweenDuration = 0.1f, HandleDisabledColour = true, DisabledColour = Pieces.Ink with { A = 0.4f },
        });
        return words;
    }

    static Box SwitchTrack() => new("Switch", Pin.At(Align.Centre, 72, 40))
    {
        new SuperButtonVisual(),
        new Box("Off") { Skin.Surface("switch") }.As(out var off),
        new Box("On") { Skin.Surface("switch", Palette.Get("good")) }.As(out var on),
        new Box("Knob", Pin.At(Align.Centre, 32, 32, -16))
        {
            Skin.Surface("knob"),
            new HxButtonStateTransformAnimator
            {
                { Normal | Highlighted | Pressed | Selected | Disabled, new AnimStatePosition(new(-16, 0)) },
                { ToggleOn, new AnimStatePosition(new(16, 0)) },
            },
        },
        new ButtonStateToggleVisual(new(Normal | Highlighted | Pressed | Selected | Disabled, ToggleOn, off), new(ToggleOn, 0, on)),
    };

    static Box Chosen() => Ring("brass", ToggleOn, ~(1 << Tab));
    static Box Focus() => Ring("lake", Selected, -1);

    static Box Ring(string colour, SelectionState state, int types) => new("Ring", Pin.Fill(-7))
    {
        new SuperButtonVisual { ButtonTypeMask = types },
        new LayoutElement { LeaveOut = true },
        new Box("Line") { Skin.Ring(colour) }.As(out var line),
        new ButtonStateToggleVisual(new ButtonStateToggleVisual.ToggleStateSet(state, 0, line)),
    };
}
