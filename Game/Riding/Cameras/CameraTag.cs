/// <summary>Enters the camera beside it under its tag.</summary>
sealed class CameraTag : Component
{
    public CameraManager.CameraTagTypes Type { get; init; } = CameraManager.CameraTagTypes.WorldCamera;

    protected override void OnEnable()
    {
        // Who sees the world also hears it.
        if (Type == CameraManager.CameraTagTypes.WorldCamera) Audio.Ear = Transform;
        if (CameraManager.Exists) CameraManager.Instance.Register(Type, Owner.Get<Camera>()!);
    }

    protected override void OnDisable()
    {
        if (CameraManager.Exists) CameraManager.Instance.Unregister(Type, Owner.Get<Camera>()!);
    }
}
