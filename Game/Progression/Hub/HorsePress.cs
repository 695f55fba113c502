/// <summary>Passes clicks beside the buttons of a screen to the horse behind them.</summary>
sealed class HorsePress(Action<Ray> pressed) : Component, IPointerDown
{
    public void OnPointerDown(PointerEvent e)
    {
        if (e.Button == PointerButton.Primary && CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera) is { } eye)
            pressed(eye.Ray(e.Position));
    }
}
