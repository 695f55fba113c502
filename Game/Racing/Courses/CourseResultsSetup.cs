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
        return new("Results") { place, view, new CourseResultsSetup { PlayerPosition = place.Transform, Camera = camera } };
    }

    /// <summary>Sets the horse there, lets her stand, and has her rider greet whoever looks on.</summary>
    public void Show(Horse3DInstanceGamePlayer player)
    {
        var horse = player.HorseController;
        uint open = UnlocksManager.Instance.UnlockedLocationsMask;
        var place = DestinationManager.Instance.ValidatePositionOnNavmesh(PlayerPosition.Position, open,
            DestinationManager.USUAL_SEARCH_COUNT);
        horse.OverrideSpeed(0);
        horse.OverridePositionAndRotation(place, PlayerPosition.Rotation);
        player.Owner.GetBelow<RiderMotion.AvatarGestures>()?.Do(RiderMotion.Gesture.Wave, GreetingSeconds);
        Camera.Owner.Active = true;
        // Nobody is to see the view fly there from the last barrel.
        if (CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera)?.Owner.Get<CameraDriver>() is not { } driver) return;
        driver.Force(Camera);
        driver.Force(null);
    }
}
