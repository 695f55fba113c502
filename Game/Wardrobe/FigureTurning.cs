/// <summary>Turns whoever is dressed, for those who hold keys or a gamepad instead of a mouse.</summary>
sealed class FigureTurning : Component
{
    const float DegreesPerSecond = 130;

    static readonly InputAction s_turn = new("Turn", "key/Q:key/E", "pad/right-stick");
    static readonly InputMap s_map = new("TackRoom", s_turn) { On = false };

    public required HxWindow Screen { get; init; }
    public required UITouchCameraControls Controls { get; init; }

    /// <summary>Stands above what lies below the figures.</summary>
    public static Box Hint() => KeyHints.Plate(Pin.At(Align.Top, 0, KeyHints.Height, 0, KeyHints.Height + Gap.Base),
        (KeyHint.Build(static () => $"{Input.NameOf(Key.Q)} {Input.NameOf(Key.E)}", static () => PadButtons.Label("right-stick")),
            "keys.turn"));

    protected override void OnEnable() => s_map.On = true;
    protected override void OnDisable() => s_map.On = false;

    protected override void OnUpdate()
    {
        if (HxWindow.Focused != Screen || s_turn.Vector.X == 0) return;
        // To the right means that her right side comes forward.
        Controls.TurnBy(-DegreesPerSecond * s_turn.Vector.X * Clock.RealDelta);
    }

    [AtStart]
    static void Reset() => Input.Add(s_map);
}
