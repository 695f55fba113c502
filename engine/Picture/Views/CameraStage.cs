namespace Engine;

/// <summary>
/// Updates cameras once a frame: first the objects that they follow, then the cameras, then the objects that follow them.
/// </summary>
static class CameraStage
{
    public static List<CameraDriver> Drivers { get; } = [];
    public static List<FollowTarget> Followers { get; } = [];
    public static List<TargetGroup> Groups { get; } = [];

    [AtStart]
    static void Begin()
    {
        Drivers.Clear();
        Followers.Clear();
        Groups.Clear();
        VirtualCamera.On.Clear();
        FrameHooks.At(Stage.Cameras, 0, BeforeCameras);
        FrameHooks.At(Stage.Cameras, 10, MoveCameras);
        FrameHooks.At(Stage.Cameras, 20, AfterCameras);
    }

    static void BeforeCameras()
    {
        foreach (var follower in Followers) follower.Follow(camerasStand: false);
        foreach (var group in Groups) group.Gather();
    }

    static void MoveCameras()
    {
        foreach (var camera in VirtualCamera.On) camera.IsShown = false;
        foreach (var driver in Drivers) driver.Choose();
        foreach (var driver in Drivers) driver.Move();
    }

    static void AfterCameras()
    {
        foreach (var follower in Followers) follower.Follow(camerasStand: true);
    }
}
