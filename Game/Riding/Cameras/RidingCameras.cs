/// <summary>Builds the views of a ride.</summary>
static class RidingCameras
{
    /// <summary>Follows the horse; the target is where its rider sits.</summary>
    public static SceneObject Build(Transform target, CapsuleMotor motor, RectTransform staminaUI, out VirtualCamera camera)
    {
        var orbit = new Orbit { Space = OrbitSpace.Target };
        var composer = new Compose { LookAhead = 0.2f };
        var eye = CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera)!.Transform;
        return new("Riding camera")
        {
            SpeedLines.Build(eye, out var mild, out var moderate, out var strong),
            new VirtualCamera { Priority = 10, Target = target, Lens = new(40, 0.1f, 3000), Moves = { orbit, new ClearView(), composer } }.As(out camera),
            new PlayerCameraRecentering { OrbitalFollow = orbit },
            new TouchInputAxisController { Orbit = orbit },
            new LookAround(),
            new PlayerCameraSpeedEffects
            {
                MainCamera = camera, CameraComposer = composer, OrbitalFollow = orbit, Target = motor, StaminaUI = staminaUI,
                MildSpeedlineEffect = mild, ModerateSpeedlineEffect = moderate, StrongSpeedlineEffect = strong,
                // On a wide screen the horse fills the picture less, so the view stays nearer and trails it less.
                TopRing = (new(4, 6.5f), new(5, 8)), MiddleRing = (new(1.5f, 5.2f), new(1.9f, 6)), BottomRing = (new(0.2f, 3.5f), new(0.5f, 4.5f)),
                RotationDampening = (new(0.8f), new(1)), TargetTrackingDampening = (new(0.3f), new(0.25f)),
                PositionDampening = (new(0.5f), new(0.5f, 0.6f, 0.7f)), TargetOffset = (default, new(0, 0.3f, 0)),
            },
        };
    }
}
