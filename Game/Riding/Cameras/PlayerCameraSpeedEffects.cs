/// <summary>Emphasises speed: the field of view gets wider, the camera falls back, and speed lines appear.</summary>
sealed class PlayerCameraSpeedEffects : Component
{
    readonly ParticleEffect?[] m_speedlines = new ParticleEffect?[3];
    float m_dampedSpeed, m_speedChangeVelocity;
    Vector2? m_originalStaminaUIPosition;

    public required VirtualCamera MainCamera { get; init; }
    public required Compose CameraComposer { get; init; }
    public required Orbit OrbitalFollow { get; init; }
    /// <summary>The motor of the ridden horse.</summary>
    public required CapsuleMotor Target { get; init; }
    public ParticleEffect? MildSpeedlineEffect { get => m_speedlines[0]; init => m_speedlines[0] = value; }
    public ParticleEffect? ModerateSpeedlineEffect { get => m_speedlines[1]; init => m_speedlines[1] = value; }
    public ParticleEffect? StrongSpeedlineEffect { get => m_speedlines[2]; init => m_speedlines[2] = value; }
    public RectTransform? StaminaUI { get; init; }

    /// <summary>The strongest speed lines have no upper limit.</summary>
    static readonly MinMax[] s_speedlineSpeeds = [new(1, 4), new(3, 6), new(5, float.MaxValue)];

    /// <summary>The speeds at which the effect begins and is complete, in metres per second.</summary>
    public MinMax SpeedRange { get; init; } = new(5, 8);
    public float SpeedSmoothTime { get; init; } = 0.25f;
    public Curve TransitionCurve { get; init; } = new((0, 0), (1, 1));

    // RidingCameras sets most of the following values.
    public MinMax FovRange { get; init; } = new(40, 55);
    public (Ring Min, Ring Max) TopRing { get; init; } = (new(4, 8), new(6, 12));
    public (Ring Min, Ring Max) MiddleRing { get; init; } = (new(2, 6), new(3, 9));
    public (Ring Min, Ring Max) BottomRing { get; init; } = (new(0, 4), new(1, 6));
    public (Vector3 Min, Vector3 Max) RotationDampening { get; init; } = (new(1), new(2));
    public (Vector3 Min, Vector3 Max) PositionDampening { get; init; } = (new(1), new(2));
    public (Vector3 Min, Vector3 Max) TargetOffset { get; init; } = (default, Vector3.UnitY);
    public MinMax RecenterWaitRange { get; init; } = new(1, 0.5f);
    public MinMax RecenterTimeRange { get; init; } = new(2, 1);
    public MinMax ScreenPositionYRange { get; init; } = new(0.5f, 0.4f);
    public (Vector3 Min, Vector3 Max) TargetTrackingDampening { get; init; } = (new(1), new(0.5f));
    public MinMax LookaheadSmoothingRange { get; init; } = new(0.5f, 0.1f);
    public Vector2 MaxTargetStaminaUIOffset { get; init; } = new(0, -120);

    /// <summary>From 0 at low speed to 1 at full speed.</summary>
    internal float Transition => TransitionCurve.At(Math.Clamp((m_dampedSpeed - SpeedRange.Min) / (SpeedRange.Max - SpeedRange.Min), 0, 1));

    protected override void OnCreate()
    {
        foreach (var lines in m_speedlines) lines?.Stop();
        Widen(0);
    }

    protected override void OnLateUpdate()
    {
        if (!Target) return;
        float speed = Vector3.Dot(Target.Velocity, Target.Forward);
        if (Clock.Delta > 0) m_dampedSpeed = Damp.To(m_dampedSpeed, speed, ref m_speedChangeVelocity, SpeedSmoothTime, Clock.Delta);
        Widen(Transition);
        MoveStaminaUI(Transition);
        for (int i = 0; i < m_speedlines.Length; i++)
            Show(m_speedlines[i], speed >= s_speedlineSpeeds[i].Min && speed <= s_speedlineSpeeds[i].Max);
    }

    void Widen(float share)
    {
        MainCamera.Lens = MainCamera.Lens with { FieldOfView = FovRange.At(share) };
        CameraComposer.LookAheadSmoothing = LookaheadSmoothingRange.At(share);
        CameraComposer.Screen = CameraComposer.Screen with { Y = ScreenPositionYRange.At(share) };
        var tracking = Mix(TargetTrackingDampening, share);
        CameraComposer.Damping = new(tracking.X, tracking.Y);
        OrbitalFollow.Top = Mix(TopRing, share);
        OrbitalFollow.Middle = Mix(MiddleRing, share);
        OrbitalFollow.Bottom = Mix(BottomRing, share);
        OrbitalFollow.RotationDamping = Mix(RotationDampening, share);
        OrbitalFollow.PositionDamping = Mix(PositionDampening, share);
        OrbitalFollow.Offset = Mix(TargetOffset, share);
        OrbitalFollow.Turn.Wait = OrbitalFollow.Height.Wait = RecenterWaitRange.At(share);
        OrbitalFollow.Turn.Time = OrbitalFollow.Height.Time = RecenterTimeRange.At(share);
    }

    /// <summary>The position is relative to the canvas, so it doesn't depend on the size of the window.</summary>
    void MoveStaminaUI(float share)
    {
        if (StaminaUI == null) return;
        m_originalStaminaUIPosition ??= StaminaUI.AnchoredPosition;
        StaminaUI.AnchoredPosition = m_originalStaminaUIPosition.Value + MaxTargetStaminaUIOffset * share;
    }

    static void Show(ParticleEffect? lines, bool show)
    {
        if (lines == null || lines.Emitting == show) return;
        lines.Emitting = show;
        if (show) lines.Play();
        else lines.Stop();
    }

    static Vector3 Mix((Vector3 Min, Vector3 Max) range, float share) => Vector3.Lerp(range.Min, range.Max, share);

    static Ring Mix((Ring Min, Ring Max) range, float share) =>
        new(float.Lerp(range.Min.Height, range.Max.Height, share), float.Lerp(range.Min.Radius, range.Max.Radius, share));
}
