/// <summary>Registers the camera of the same object under a tag.</summary>
sealed class CameraTag : Component
{
    public CameraManager.CameraTagTypes Type { get; init; } = CameraManager.CameraTagTypes.WorldCamera;

    protected override void OnEnable()
    {
        // The listener for sounds moves with this camera.
        if (Type == CameraManager.CameraTagTypes.WorldCamera) Audio.Ear = Transform;
        if (CameraManager.Exists) CameraManager.Instance.Register(Type, Owner.Get<Camera>()!);
    }

    protected override void OnDisable()
    {
        if (CameraManager.Exists) CameraManager.Instance.Unregister(Type, Owner.Get<Camera>()!);
    }
}
