/// <summary>Adds photo mode and its cameras to a ride.</summary>
static class PhotoRigs
{
    /// <summary>Higher than the priority of all other cameras of the ride.</summary>
    const int Priority = 40;
    /// <summary>The height of the centre of horse and rider, in metres.</summary>
    const float Middle = 1.35f;
    /// <summary>Distances of the camera, in metres.</summary>
    const float Usual = 5, Nearest = 2, Farthest = 8;

    public static void Build(RideParts ride)
    {
        ride.Add(Orbital(out var orbital));
        ride.Add(Free(out var free));
        ride.Add(new PhotoModeManager { CameraRigs = [orbital, free] });
        if (Driver.IsOn) PhotoCommands.Add();
    }

    static SceneObject Orbital(out APhotoModeRig rig)
    {
        var orbit = new Orbit
        {
            Space = OrbitSpace.World, Top = new(4.2f, 2.7f), Middle = new(0.9f, 4.9f), Bottom = new(-0.8f, 4.9f),
            Radius = { Min = Nearest / Usual, Max = Farthest / Usual },
        };
        var middle = new SceneObject("Middle");
        var follower = new FollowTarget { Offset = new(0, Middle, 0) };
        return new("Orbital rig", active: false)
        {
            follower, middle,
            new VirtualCamera
            {
                Priority = Priority, Target = middle.Transform, Lens = new(40, 0.1f, 3000),
                Moves = { orbit, new ClearView(), new Compose() },
            },
            (rig = new OrbitalPhotoModeRig
            {
                OrbitalTransposer = orbit, FollowTarget = follower, CameraOffset = middle.Transform, CameraPanSpeed = 2,
                FovZoomStartValue = 47,
                DragHandler = new() { Horizontal = orbit.Turn, Vertical = orbit.Height },
            }),
            rig.DragHandler, new LookAround(),
        };
    }

    static SceneObject Free(out APhotoModeRig rig)
    {
        var panTilt = new PanTilt { Space = OrbitSpace.World };
        var camera = new VirtualCamera { Priority = Priority, Lens = new(40, 0.1f, 3000), Moves = { panTilt } };
        var follower = new FollowTarget();
        return new("Free rig", active: false)
        {
            follower, new SceneObject("Eyes") { camera },
            (rig = new FreePhotoModeRig
            {
                PanTilt = panTilt, Camera = camera, FollowTarget = follower,
                DragHandler = new()
                {
                    Horizontal = panTilt.Pan, Vertical = panTilt.Tilt, VerticalScale = -TouchInputAxisController.Degrees,
                },
            }),
            rig.DragHandler, new LookAround(),
        };
    }
}
