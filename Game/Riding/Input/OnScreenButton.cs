/// <summary>A button on the screen that is pressed as long as the touch lasts.</summary>
sealed class OnScreenButton : OnScreenControl, IPointerDown, IPointerUp
{
    void IPointerDown.OnPointerDown(PointerEvent e) => Control.Write(Vector2.UnitX);
    void IPointerUp.OnPointerUp(PointerEvent e) => Control.Write(default);
}
