/// <summary>The cameras for the mannequins, and rotating them by dragging.</summary>
partial class CosmeticsMannequinsDisplay
{
    const float Unlimited = 360;

    /// <summary>The side that faces the camera moves with the finger.</summary>
    static readonly UITouchCameraControls.InputSetup s_underFinger = new()
    {
        HorizontalRotPerDragUnit = -0.22f, VerticalRotPerDragUnit = 0,
    };

    Quaternion m_activeStartingRotation = Quaternion.Identity;
    CollectibleTypeCamera? m_activeCamera;

    /// <summary>Null if the mannequins can't be rotated; then the cameras aren't changed either.</summary>
    public UITouchCameraControls? CameraControls { get; set; }
    public UITouchCameraControls.InputSetup HorseRotationSetup { get; init; } = s_underFinger;
    public UITouchCameraControls.InputSetup AvatarRotationSetup { get; init; } = s_underFinger;
    /// <summary>Tells whether the camera is still moving to its next view.</summary>
    public CameraDriver? CameraController { get; init; }
    public CollectibleTypeCamera[] AvatarCameras { get; init; } = [];
    public CollectibleTypeCamera[] HorseCameras { get; init; } = [];
    /// <summary>The object that is rotated by dragging.</summary>
    public Transform? ActiveTarget { get; private set; }

    /// <param name="CosmeticType">The types of pieces that this camera can show.</param>
    /// <param name="Turn">Degrees that the mannequin is turned; at 0 it faces the camera.</param>
    /// <param name="HorizontalAngleLimit">How far it can be rotated to each side; 0 for no limit.</param>
    public sealed record CollectibleTypeCamera(CollectibleType CosmeticType, VirtualCamera CameraToUse, Transform TargetRotationTransform,
        float Turn, float HorizontalAngleLimit = 0, float VerticalAngleLimit = 0);

    /// <summary>Returns the camera that shows all of these types and as few others as possible; null if there is none.</summary>
    internal static CollectibleTypeCamera? GetBestCamera(IReadOnlyList<CollectibleTypeCamera> cameras, CollectibleType shownTypes)
    {
        CollectibleTypeCamera? best = null;
        foreach (var camera in cameras)
            if (shownTypes.LiesWithin(camera.CosmeticType) && (best == null || CountBits(camera) < CountBits(best))) best = camera;
        return best;

        static int CountBits(CollectibleTypeCamera camera) => BitOperations.PopCount((uint)camera.CosmeticType);
    }

    void SetupCamera(PreviewMode mode, IReadOnlyList<ICosmeticDef> cosmetics)
    {
        if (CameraControls is not { } controls) return;
        var (previous, previousRotation) = (ActiveTarget, m_activeStartingRotation);
        var types = cosmetics.Aggregate(CollectibleType.None, static (all, piece) => all | piece.CollectibleType);
        var best = GetBestCamera(mode == PreviewMode.Avatar ? AvatarCameras : HorseCameras, types);
        var target = best?.TargetRotationTransform;
        var setup = mode == PreviewMode.Avatar ? AvatarRotationSetup : HorseRotationSetup;
        controls.SetInputSetup(best == null ? setup with { } : ApplyCameraRotationLimits(best, setup));
        if (target != null) controls.SetTargetTransform(target);
        if (target != previous)
        {
            if (best != null) target!.Rotation = Angles.Yaw(-best.Turn);
            StartTracking(controls);
            ActiveTarget = target;
            m_activeStartingRotation = target?.Rotation ?? Quaternion.Identity;
            if (previous != null) DeferredTransformReset(previous, previousRotation).Forget();
        }
        else if (best != null && best != m_activeCamera)
        {
            // All cameras look in the same direction, so a view from another side rotates the mannequin.
            target!.Rotation *= Angles.Yaw(m_activeCamera!.Turn - best.Turn);
            StartTracking(controls);
        }
        if (best != null) ActivateCamera(m_activeCamera = best);
    }

    static void StartTracking(UITouchCameraControls controls)
    {
        controls.ClearRelativeTracking();
        controls.CaptureStartingRotation();
    }

    static UITouchCameraControls.InputSetup ApplyCameraRotationLimits(CollectibleTypeCamera camera, UITouchCameraControls.InputSetup setup)
    {
        float vertical = camera.VerticalAngleLimit > 0 ? camera.VerticalAngleLimit : Unlimited;
        return setup with
        {
            MaxVerticalRot = vertical, MinVerticalRot = -vertical, RestrictHorizontal = camera.HorizontalAngleLimit > 0,
            MaxHorizontalRot = camera.HorizontalAngleLimit, MinHorizontalRot = -camera.HorizontalAngleLimit,
        };
    }

    void ActivateCamera(CollectibleTypeCamera camera)
    {
        foreach (var one in AvatarCameras) one.CameraToUse.Priority = 0;
        foreach (var one in HorseCameras) one.CameraToUse.Priority = 0;
        camera.CameraToUse.Priority = 1;
    }

    /// <summary>Turns the former mannequin back as soon as it is out of view.</summary>
    async Task DeferredTransformReset(Transform target, Quaternion rotation)
    {
        await Loop.NextFrame(DestroyToken);
        await Loop.Until(() => CameraController?.IsBlending != true, DestroyToken);
        if (target && target != ActiveTarget) target.Rotation = rotation;
    }
}
