/// <summary>Held as long as the finger stays.</summary>
sealed class OnScreenButton : OnScreenControl, IPointerDown, IPointerUp
{
    void IPointerDown.OnPointerDown(PointerEvent e) => Control.Write(Vector2.UnitX);
    void IPointerUp.OnPointerUp(PointerEvent e) => Control.Write(default);
}
