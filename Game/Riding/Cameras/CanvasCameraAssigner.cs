/// <summary>Gives the canvas beside it its camera.</summary>
sealed class CanvasCameraAssigner : Component
{
    public CameraManager.CameraTagTypes TagType { get; init; } = CameraManager.CameraTagTypes.WorldCamera;

    protected override void OnStart() => Owner.Get<Canvas>()!.Camera = CameraManager.Instance.GetCamera(TagType);
}
