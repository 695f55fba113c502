/// <summary>Moves its object through a scene like a free camera.</summary>
sealed class DebugFlyCamera : Component
{
    const int FrameRate = 60;
    const float Steepest = 90;

    public float MoveSpeed { get; init; } = 10;
    public float FastMoveSpeedMultiplier { get; init; } = 2;
    /// <summary>Degrees per second at full deflection.</summary>
    public float LookSpeed { get; init; } = 100;
    public required InputAction MoveAction { get; init; }
    public required InputAction LookAction { get; init; }
    public required InputAction VerticalAction { get; init; }
    public required InputAction FastMoveAction { get; init; }

    protected override void OnCreate()
    {
        Display.TargetRate = FrameRate;
        Input.Add(new(nameof(DebugFlyCamera), MoveAction, LookAction, VerticalAction, FastMoveAction));
    }

    protected override void OnUpdate()
    {
        float time = Clock.Delta, speed = FastMoveAction.IsHeld ? MoveSpeed * FastMoveSpeedMultiplier : MoveSpeed;
        Vector2 move = MoveAction.Vector, look = LookAction.Vector * (LookSpeed * time);
        var way = Transform.Forward * move.Y + Transform.Right * move.X + Transform.Up * VerticalAction.Value;
        Transform.Position += way * (speed * time);
        Transform.Rotation = Angles.Yaw(look.X) * Transform.Rotation;
        var turn = Angles.ToEuler(Transform.LocalRotation);
        Transform.LocalRotation = Angles.FromEuler(turn with { X = Pitch(turn.X, look.Y) });
    }

    /// <summary>Angles above 180 are converted first: 350 degrees mean 10 degrees in the other direction.</summary>
    internal static float Pitch(float now, float up) => Math.Clamp((now > 180 ? now - 360 : now) - up, -Steepest, Steepest);

    protected override void OnDestroy() => Input.Map(nameof(DebugFlyCamera))?.On = false;
}
