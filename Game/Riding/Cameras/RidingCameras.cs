/// <summary>Builds the views of a ride.</summary>
static class RidingCameras
{
    /// <summary>One follows the horse, another looks at what is worth it; the seat is where the rider sits.</summary>
    public static SceneObject Build(Transform seat, GameHorseController horse, RectTransform staminaUI, out VirtualCamera riding) => new("Riding cameras")
    {
        Riding(seat, horse, staminaUI, out riding),
        Focus(seat, out var focus),
        new PlayerFocusCamera { FocusCamera = focus, RidingCamera = riding },
    };

    static SceneObject Riding(Transform seat, GameHorseController horse, RectTransform staminaUI, out VirtualCamera riding)
    {
        var orbit = new Orbit { Space = OrbitSpace.Target };
        var composer = new Compose { LookAhead = 0.2f };
        var view = riding = new() { Priority = 10, Target = seat, Lens = new(40, 0.1f, 3000), Moves = { orbit, new ClearView(), composer } };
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
            new PlayerCameraRecentering { OrbitalFollow = orbit },
            new TouchInputAxisController { Orbit = orbit },
            new LookAround(),
            new PlayerCameraSpeedEffects
            {
                MainCamera = view, CameraComposer = composer, OrbitalFollow = orbit, Target = horse.CharacterMotor, StaminaUI = staminaUI,
                MildSpeedlineEffect = mild, ModerateSpeedlineEffect = moderate, StrongSpeedlineEffect = strong,
                // On a wide screen the horse fills the picture less, so the view stays nearer and trails it less.
                TopRing = (new(4.2f, 6.5f), new(5.2f, 8)), MiddleRing = (new(1.7f, 5.8f), new(2.1f, 6.4f)), BottomRing = (new(0.2f, 3.5f), new(0.5f, 4.5f)),
                RotationDampening = (new(0.8f), new(1)), TargetTrackingDampening = (new(0.3f), new(0.25f)),
                PositionDampening = (new(0.5f), new(0.5f, 0.6f, 0.7f)), TargetOffset = (default, new(0, 0.3f, 0)), ScreenPositionYRange = new(0.4f, 0.36f),
            },
        };
    }

    /// <summary>Over the rider's shoulder.</summary>
    static SceneObject Focus(Transform seat, out VirtualCamera focus) => new("Focus camera")
    {
        new VirtualCamera
        {
            Priority = 20, Enabled = false, Target = seat, Lens = new(35, 0.1f, 3000),
            Moves = { new Trail { Offset = new(1.2f, 0.9f, -3) }, new ClearView(), new Compose { Damping = new(0.4f) } },
        }.As(out focus),
    };
}
