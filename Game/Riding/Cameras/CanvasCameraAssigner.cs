/// <summary>Assigns a camera to the canvas of the same object. This game doesn't use it.</summary>
sealed class CanvasCameraAssigner : Component
{
    public CameraManager.CameraTagTypes TagType { get; init; } = CameraManager.CameraTagTypes.WorldCamera;

    protected override void OnStart() => Owner.Get<Canvas>()!.Camera = CameraManager.Instance.GetCamera(TagType);
}
