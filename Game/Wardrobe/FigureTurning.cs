/// <summary>Turns whoever is dressed, for those who hold keys or a gamepad instead of a mouse.</summary>
sealed class FigureTurning : Component
{
    const float DegreesPerSecond = 130;

    static readonly InputAction s_turn = new("Turn", "key/Q:key/E", "pad/right-stick");
    static readonly InputMap s_map = new("TackRoom", s_turn) { On = false };

    public required HxWindow Screen { get; init; }
    public required UITouchCameraControls Controls { get; init; }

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
