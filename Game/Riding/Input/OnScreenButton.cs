/// <summary>A button on the screen that is pressed as long as the touch lasts.</summary>
sealed class OnScreenButton : OnScreenControl, IPointerDown, IPointerUp
{
    void IPointerDown.OnPointerDown(PointerEvent e) => Control.Press(true);
    void IPointerUp.OnPointerUp(PointerEvent e) => Control.Press(false);
}
