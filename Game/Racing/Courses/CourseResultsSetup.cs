/// <summary>The scene behind the result of a race. When other riders are shown beside the player, the camera is farther away.</summary>
sealed class CourseResultsSetup : Component
{
    /// <summary>Higher than all cameras of a ride.</summary>
    const int Priority = 50;
    const float GreetingSeconds = 4;

    public required Transform PlayerPosition { get; init; }
    /// <summary>The camera's object is only active while the scene is shown.</summary>
    public required VirtualCamera Camera { get; init; }
    public Transform? LeftHorse { get; init; }
    public Transform? RightHorse { get; init; }

    public bool IsShown => Camera.Owner.Active;

    public static SceneObject Build(CourseStage stage)
    {
        var place = new SceneObject("Player", stage.Player.Place, stage.Player.Turn);
        var view = new SceneObject("View", stage.Eye, Angles.Look(stage.LooksAt - stage.Eye), active: false)
        {
            new VirtualCamera { Priority = Priority, Lens = new(stage.Lens, 0.1f, 3000) }.As(out var camera),
        };
        var (left, right) = (Beside(stage.Left), Beside(stage.Right));
        return new("Results")
        {
            place, view, left, right,
            new CourseResultsSetup
            {
                PlayerPosition = place.Transform, Camera = camera, LeftHorse = left?.Transform, RightHorse = right?.Transform,
            },
        };

        static SceneObject? Beside(CoursePose? pose) => pose is { } there ? new("Beside", there.Place, there.Turn) : null;
    }

    /// <summary>One of them cheers, the other claps.</summary>
    public void ShowBeside(Horse3DInstanceGame? left, Horse3DInstanceGame? right)
    {
        if (left != null && LeftHorse != null) PlaceHorse(left, LeftHorse.Position, LeftHorse.Rotation, RiderMotion.Gesture.Cheer);
        if (right != null && RightHorse != null) PlaceHorse(right, RightHorse.Position, RightHorse.Rotation, RiderMotion.Gesture.Clap);
    }

    /// <summary>Shows the player, who waves to the camera.</summary>
    public void Show(Horse3DInstanceGamePlayer player)
    {
        PlaceHorse(player, PlayerPosition.Position, PlayerPosition.Rotation, RiderMotion.Gesture.Wave);
        Camera.Owner.Active = true;
        // Switches to the camera without a transition.
        if (CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera)?.Owner.Get<CameraDriver>() is not { } driver) return;
        driver.Force(Camera);
        driver.Force(null);
    }

    public void HideView() => Camera.Owner.Active = false;

    static void PlaceHorse(Horse3DInstanceGame ridden, Vector3 where, Quaternion turn, RiderMotion.Gesture gesture)
    {
        var horse = ridden.HorseController;
        uint open = UnlocksManager.Instance.UnlockedLocationsMask;
        var place = DestinationManager.Instance.ValidatePositionOnNavmesh(where, open, DestinationManager.USUAL_SEARCH_COUNT);
        ridden.Owner.Active = true;
        horse.SetDesiredSpeed(0);
        horse.OverrideSpeed(0);
        horse.OverridePositionAndRotation(place, turn);
        ridden.Owner.GetBelow<RiderMotion.AvatarGestures>()?.Play(gesture, GreetingSeconds);
    }
}
