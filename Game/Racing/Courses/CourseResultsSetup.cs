/// <summary>
/// Where the player waits for the result of a race, and from where he is seen. Those who came in with him stand beside; without them he is
/// seen from nearer.
/// </summary>
sealed class CourseResultsSetup : Component
{
    /// <summary>More than any view of a ride.</summary>
    const int Priority = 50;
    const float GreetingSeconds = 4;
    /// <summary>
    /// A player alone on a stage for three is seen from this share of the way, from so many metres to the right, and turned so much more.
    /// </summary>
    const float Nearer = 0.8f, Aside = 0.25f, Turned = 19;

    public required Transform PlayerPosition { get; init; }
    /// <summary>On its own object, which is off until it is shown.</summary>
    public required VirtualCamera Camera { get; init; }
    /// <summary>The same for a player who stands alone.</summary>
    public required VirtualCamera AloneCamera { get; init; }
    public Transform? LeftHorse { get; init; }
    public Transform? RightHorse { get; init; }

    public bool IsShown => Camera.Owner.Active || AloneCamera.Owner.Active;

    public static SceneObject Build(CourseStage stage)
    {
        var place = new SceneObject("Player", stage.Player.Place, stage.Player.Turn);
        var way = stage.LooksAt - stage.Eye;
        var view = View("View", stage.Eye, out var camera);
        var aside = Vector3.Normalize(new(way.Z, 0, -way.X)) * Aside;
        var nearer = View("View of one", stage.LooksAt - way * Nearer + aside, out var aloneCamera);
        var (left, right) = (Beside(stage.Left), Beside(stage.Right));
        return new("Results")
        {
            place, view, nearer, left, right,
            new CourseResultsSetup
            {
                PlayerPosition = place.Transform, Camera = camera, AloneCamera = aloneCamera,
                LeftHorse = left?.Transform, RightHorse = right?.Transform,
            },
        };

        SceneObject View(string name, Vector3 eye, out VirtualCamera camera) => new(name, eye, Angles.Look(way), active: false)
        {
            new VirtualCamera { Priority = Priority, Lens = new(stage.Lens, 0.1f, 3000) }.As(out camera),
        };

        static SceneObject? Beside(CoursePose? pose) => pose is { } there ? new("Beside", there.Place, there.Turn) : null;
    }

    /// <summary>One cheers, the other claps.</summary>
    public void ShowBeside(Horse3DInstanceGame? left, Horse3DInstanceGame? right)
    {
        if (left != null && LeftHorse != null) Stand(left, LeftHorse.Position, LeftHorse.Rotation, RiderMotion.Gesture.Cheer);
        if (right != null && RightHorse != null) Stand(right, RightHorse.Position, RightHorse.Rotation, RiderMotion.Gesture.Clap);
    }

    /// <summary>The player waves at whoever looks on.</summary>
    /// <param name="isAlone">On a stage for three, without the others.</param>
    public void Show(Horse3DInstanceGamePlayer player, bool isAlone = false)
    {
        var turn = PlayerPosition.Rotation;
        Stand(player, PlayerPosition.Position, isAlone ? turn * Angles.Yaw(Turned) : turn, RiderMotion.Gesture.Wave);
        var camera = isAlone ? AloneCamera : Camera;
        camera.Owner.Active = true;
        // Nobody is to see the view fly there from the last barrel.
        if (CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera)?.Owner.Get<CameraDriver>() is not { } driver) return;
        driver.Force(camera);
        driver.Force(null);
    }

    public void HideView() => Camera.Owner.Active = AloneCamera.Owner.Active = false;

    static void Stand(Horse3DInstanceGame ridden, Vector3 where, Quaternion turn, RiderMotion.Gesture gesture)
    {
        var horse = ridden.HorseController;
        uint open = UnlocksManager.Instance.UnlockedLocationsMask;
        var place = DestinationManager.Instance.ValidatePositionOnNavmesh(where, open, DestinationManager.USUAL_SEARCH_COUNT);
        ridden.Owner.Active = true;
        horse.SetDesiredSpeed(0);
        horse.OverrideSpeed(0);
        horse.OverridePositionAndRotation(place, turn);
        ridden.Owner.GetBelow<RiderMotion.AvatarGestures>()?.Do(gesture, GreetingSeconds);
    }
}
