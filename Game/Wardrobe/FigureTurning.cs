/// <summary>Rotates the figure with keyboard or gamepad.</summary>
sealed class FigureTurning : Component
{
    const float DegreesPerSecond = 130;

    static readonly InputAction s_turn = new("Turn", "key/Q:key/E", "pad/right-stick");
    static readonly InputMap s_map = new("TackRoom", s_turn) { On = false };

    public required HxWindow Screen { get; init; }
    public required UITouchCameraControls Controls { get; init; }

    /// <summary>Builds the hint with the keys, to be placed beside the buttons at the bottom, where no hoof is behind it.</summary>
    public static Box Hint() => KeyHints.Plate(Pin.At(Align.BottomLeft, 0, KeyHints.Height),
        (KeyHint.Build(static () => $"{Input.NameOf(Key.Q)} {Input.NameOf(Key.E)}", static () => PadButtons.Label("right-stick")),
            "keys.turn"));

    protected override void OnEnable() => s_map.On = true;
    protected override void OnDisable() => s_map.On = false;

    protected override void OnUpdate()
    {
        if (HxWindow.Focused != Screen || s_turn.Vector.X == 0) return;
        // Turning right moves the figure's right side towards the camera.
        Controls.TurnBy(-DegreesPerSecond * s_turn.Vector.X * Clock.RealDelta);
    }

    [AtStart]
    static void Reset() => Input.Add(s_map);
}
