/// <summary>Moves a camera slightly, like a person who stands and looks.</summary>
sealed class CameraSway : Component
{
    const float Up = 0.06f, Seconds = 40;

    public Vector3 Eye { get; set; }
    public Vector3 LooksAt { get; set; }
    /// <summary>In metres to each side.</summary>
    public float Aside { get; set; } = 0.35f;

    /// <summary>Builds a camera that is preferred to that of the ride while it is active.</summary>
    public static SceneObject View(Vector3 eye, Vector3 looksAt, float fieldOfView) => new("View")
    {
        new VirtualCamera { Priority = 110, Lens = new(fieldOfView, 0.1f, 3000) }, new CameraSway { Eye = eye, LooksAt = looksAt },
    };

    /// <summary>Without this, the view would begin at the centre of the map, below the ground, until the next update.</summary>
    protected override void OnEnable() => Move();

    protected override void OnUpdate() => Move();

    void Move()
    {
        float turn = (float)(Clock.Now / Seconds % 1) * MathF.Tau;
        var ahead = LooksAt - Eye;
        var right = Vector3.Normalize(new(ahead.Z, 0, -ahead.X));
        var eye = Eye + right * (Aside * MathF.Sin(turn)) + new Vector3(0, Up * MathF.Sin(turn * 2), 0);
        Transform.Place(eye, Angles.Look(LooksAt - eye));
    }
}
