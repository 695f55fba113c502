/// <summary>Owns the camera that follows the player's horse.</summary>
sealed class PlayerCameraManager : AGameplaySystem
{
    public enum CameraType { None, Walking, Phone, Corralling }

    public required VirtualCamera HorseRidingCamera { get; init; }
    public required TouchCameraController OnScreenCameraInput { get; init; }
    public CameraType CurrentCameraType { get; private set; }

    /// <summary>Nothing to run: others find it here.</summary>
    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Middle;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.None;

    /// <summary>Lets go of any finger on the screen, and follows the horse.</summary>
    public void SetCurrentCamera(CameraType cameraType, bool controlRidingCamera, bool resetRotation)
    {
        HorseRidingCamera.Owner.Active = true;
        OnScreenCameraInput.ResetDrag();
        CurrentCameraType = cameraType;
    }

    /// <summary>One camera serves all types.</summary>
    public VirtualCamera GetCamera(CameraType cameraType) => HorseRidingCamera;
}
