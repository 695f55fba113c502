/// <summary>Builds the cameras of a ride.</summary>
static class RidingCameras
{
    /// <summary>One camera follows the horse, another shows interesting places. The seat is the rider's position.</summary>
    public static SceneObject Build(Transform seat, GameHorseController horse, RectTransform staminaUI, out VirtualCamera riding) =>
        new("Riding cameras")
    {
        Riding(seat, horse, staminaUI, out riding),
        Focus(seat, out var focus),
        new PlayerFocusCamera { FocusCamera = focus, RidingCamera = riding },
    };

    static SceneObject Riding(Transform seat, GameHorseController horse, RectTransform staminaUI, out VirtualCamera riding)
    {
        var orbit = new Orbit { Space = OrbitSpace.Target };
        var composer = new Compose { LookAhead = 0.08f };
        var view = riding = new()
        {
            Priority = 10, Target = seat, UncoversTarget = true, Lens = new(40, 0.1f, 3000), Moves =
            {
                orbit, new Framing(horse.CharacterMotor, composer), new ClearView(composer), composer,
            },
        };
        horse.OnPlaced += () =>
        {
            orbit.Turn.Value = 0;
            view.StartAfresh();
        };
        var eye = CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera)!.Transform;
        return new("Riding camera")
        {
            view,
            SpeedLines.Build(eye, out var mild, out var moderate, out var strong),
            new PlayerCameraRecentering { OrbitalFollow = orbit, Horse = horse.CharacterMotor },
            new TouchInputAxisController { Horizontal = orbit.Turn, Vertical = orbit.Height },
            new LookAround(),
            new PlayerCameraSpeedEffects
            {
                MainCamera = view, CameraComposer = composer, OrbitalFollow = orbit, Target = horse.CharacterMotor, StaminaUI = staminaUI,
                // The stamina bar has a fixed place and doesn't move.
                MaxTargetStaminaUIOffset = default,
                MildSpeedlineEffect = mild, ModerateSpeedlineEffect = moderate, StrongSpeedlineEffect = strong,
                // The camera is slightly above the rider's eyes, so that the sky is visible. At high speed it is closer, because the field
                // of view is wider and the camera falls back.
                FovRange = new(46, 55),
                TopRing = (new(4.2f, 6.5f), new(4.6f, 6)), MiddleRing = (new(0.95f, 6.4f), new(0.9f, 5)),
                BottomRing = (new(-0.4f, 4.6f), new(-0.3f, 3.8f)),
                RotationDampening = (new(0.9f), new(1)), TargetTrackingDampening = (new(0.08f, 0.3f, 0), new(0.05f, 0.25f, 0)),
                PositionDampening = (new(0.4f, 0.6f, 0.4f), new(0.4f, 0.6f, 0.45f)),
                TargetOffset = (default, new(0, 0.15f, 0)), ScreenPositionYRange = new(0.42f, 0.4f),
            },
        };
    }

    /// <summary>Looks from the front at the rider and the horse's neck.</summary>
    public static SceneObject Conversation(Transform seat) => new("Conversation camera", active: false)
    {
        new VirtualCamera
        {
            Priority = 30, Target = seat, Lens = new(34, 0.1f, 3000), Moves =
            {
                new Trail { Offset = new(2.3f, 0.45f, 3.1f) }, new ClearView(),
                new Compose { Damping = new(0.3f), Screen = new(0.42f, 0.4f) },
            },
        },
    };

    static SceneObject Focus(Transform seat, out VirtualCamera focus) => new("Focus camera")
    {
        new VirtualCamera
        {
            Priority = 20, Enabled = false, Target = seat, Lens = new(35, 0.1f, 3000), Moves = { new BehindRider(), new ClearView() },
        }.As(out focus),
    };
}
