/// <summary>A key for a button that arrows can't reach, because they move the hand.</summary>
sealed class CareKey(HxInputAction action, Action pressed) : Component
{
    protected override void OnUpdate()
    {
        if (HxPlayerInput.Instance.WasPressedThisFrame(action)) pressed();
    }
}
