/// <summary>Shows something interesting for a moment instead of the horse.</summary>
sealed class PlayerFocusCamera : Component
{
    public required VirtualCamera FocusCamera { get; init; }
    public required VirtualCamera RidingCamera { get; init; }

    public void LookAtTarget(Transform target)
    {
        FocusCamera.LookAt = target;
        FocusCamera.Enabled = true;
        RidingCamera.Owner.Active = false;
    }

    public void StopLookAt()
    {
        FocusCamera.Enabled = false;
        RidingCamera.Owner.Active = true;
    }
}
