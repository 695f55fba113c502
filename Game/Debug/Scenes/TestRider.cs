namespace Game;

/// <summary>Rides any motor by keyboard, without the rules of real riding.</summary>
sealed class TestRider : Component, IMotorDriver
{
    const float Acceleration = 6, TurnSpeed = 110, JumpSpeed = 5, Gravity = 9.81f;

    readonly InputAction m_ride = new("Ride", "key/W:key/S:key/A:key/D"), m_gallop = new("Gallop", "key/Shift"),
        m_jump = new("Jump", "key/Space");

    float m_turn, m_turnChange;
    bool m_jumps;

    public required CapsuleMotor Motor { get; init; }

    public void Turn(ref Quaternion rotation, float seconds)
    {
        m_turn = Damp.To(m_turn, m_ride.Vector.X * TurnSpeed, ref m_turnChange, 0.15f, seconds);
        rotation = Angles.Yaw(m_turn * seconds) * rotation;
    }

    public void Move(ref Vector3 velocity, float seconds)
    {
        if (Motor.Ground.IsStable)
        {
            var wish = Motor.AlongGround(Motor.Forward) * m_ride.Vector.Y * (m_ride.Vector.Y < 0 ? 2 : m_gallop.IsHeld ? 15 : 7);
            var change = wish - velocity;
            velocity += change * MathF.Min(1, Acceleration * seconds / MathF.Max(0.01f, change.Length()));
            if (m_jumps) velocity.Y = JumpSpeed;
        }
        velocity.Y -= Gravity * seconds;
        m_jumps = false;
    }

    protected override void OnEnable()
    {
        Motor.Driver = this;
        Input.Add(new("Test ride", m_ride, m_gallop, m_jump));
        Driver.Tell("horse", () => new
        {
            position = (float[])[Motor.Position.X, Motor.Position.Y, Motor.Position.Z],
            heading = Angles.Heading(Motor.Forward), speed = Motor.Velocity.Length(), stands = Motor.Ground.IsStable,
        });
        Driver.Add("place", "place X Z HEADING", words =>
        {
            var at = new Vector3(words.Number(), 100, words.Number());
            if (Physics.Find(new(at, -Vector3.UnitY, 200, Layers.Mask("Default")), out var ground)) at = ground.Point;
            (Motor.Position, Motor.Rotation, Motor.Velocity) = (at, Angles.Yaw(words.Number()), default);
        });
    }

    protected override void OnUpdate() => m_jumps |= m_jump.Pressed;
}

/// <summary>Looks at a horse from behind.</summary>
sealed class TestEye : Component
{
    Vector3 m_change;

    public required Transform Horse { get; init; }

    protected override void OnLateUpdate()
    {
        var wish = Horse.Position - Horse.Forward * 7 + new Vector3(0, 3, 0);
        Transform.Position = Damp.To(Transform.Position, wish, ref m_change, 0.25f, Clock.Delta);
        Transform.Rotation = Angles.Look(Horse.Position + new Vector3(0, 1.3f, 0) - Transform.Position);
    }
}
