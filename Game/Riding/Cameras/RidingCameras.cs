/// <summary>Builds the views of a ride.</summary>
static class RidingCameras
{
    /// <summary>Follows the horse; the target is where its rider sits.</summary>
    public static SceneObject Build(Transform target, CapsuleMotor motor, Canvas canvas, out VirtualCamera camera)
    {
        var orbit = new Orbit { Space = OrbitSpace.Target };
        var composer = new Compose { LookAhead = 0.2f };
        return new("Riding camera")
        {
            new VirtualCamera { Priority = 10, Target = target, Lens = new(40, 0.1f, 3000), Moves = { orbit, new ClearView(), composer } }.As(out camera),
            new PlayerCameraRecentering { OrbitalFollow = orbit },
            new TouchInputAxisController { Orbit = orbit, Canvas = canvas },
            new LookAround(),
            new PlayerCameraSpeedEffects { MainCamera = camera, CameraComposer = composer, OrbitalFollow = orbit, Target = motor },
        };
    }
}
