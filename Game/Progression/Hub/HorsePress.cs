/// <summary>Passes clicks beside the buttons of the yard to the horse.</summary>
sealed class HorsePress(WaitingHorse horse) : Component, IPointerDown
{
    public void OnPointerDown(PointerEvent e)
    {
        if (e.Button == PointerButton.Primary && CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera) is { } eye)
            horse.OnPressed(eye.Ray(e.Position));
    }
}
