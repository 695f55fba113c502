/// <summary>Assigns a key to a button that can't be focused, because the arrow keys move the hand.</summary>
sealed class CareKey(HxInputAction action, Action pressed) : Component
{
    protected override void OnUpdate()
    {
        if (HxPlayerInput.Instance.WasPressedThisFrame(action)) pressed();
    }
}
