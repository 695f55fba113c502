/// <summary>Where the player waits for the result of a race, and from where he is seen. Those who came in with him stand beside.</summary>
sealed class CourseResultsSetup : Component
{
    /// <summary>More than any view of a ride.</summary>
    const int Priority = 50;
    const float GreetingSeconds = 4;

    public required Transform PlayerPosition { get; init; }
    /// <summary>On its own object, which is off until it is shown.</summary>
    public required VirtualCamera Camera { get; init; }
    public Transform? LeftHorse { get; init; }
    public Transform? RightHorse { get; init; }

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

    /// <summary>One cheers, the other claps.</summary>
    public void ShowBeside(Horse3DInstanceGame? left, Horse3DInstanceGame? right)
    {
        if (left != null && LeftHorse != null) Stand(left, LeftHorse, RiderMotion.Gesture.Cheer);
        if (right != null && RightHorse != null) Stand(right, RightHorse, RiderMotion.Gesture.Clap);
    }

    /// <summary>The player waves at whoever looks on.</summary>
    public void Show(Horse3DInstanceGamePlayer player)
    {
        Stand(player, PlayerPosition, RiderMotion.Gesture.Wave);
        Camera.Owner.Active = true;
        // Nobody is to see the view fly there from the last barrel.
        if (CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera)?.Owner.Get<CameraDriver>() is not { } driver) return;
        driver.Force(Camera);
        driver.Force(null);
    }

    static void Stand(Horse3DInstanceGame ridden, Transform where, RiderMotion.Gesture gesture)
    {
        var horse = ridden.HorseController;
        uint open = UnlocksManager.Instance.UnlockedLocationsMask;
        var place = DestinationManager.Instance.ValidatePositionOnNavmesh(where.Position, open, DestinationManager.USUAL_SEARCH_COUNT);
        ridden.Owner.Active = true;
        horse.SetDesiredSpeed(0);
        horse.OverrideSpeed(0);
        horse.OverridePositionAndRotation(place, where.Rotation);
        ridden.Owner.GetBelow<RiderMotion.AvatarGestures>()?.Do(gesture, GreetingSeconds);
    }
}
