/// <summary>Each tap is pressed for one frame, however long the finger stays.</summary>
sealed class OnScreenTapButton : OnScreenControl, IPointerDown
{
    void IPointerDown.OnPointerDown(PointerEvent e) => Control.Tap();
}
