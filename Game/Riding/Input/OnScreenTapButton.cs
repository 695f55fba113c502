/// <summary>Each tap counts as pressed for one frame, however long the touch lasts.</summary>
sealed class OnScreenTapButton : OnScreenControl, IPointerDown
{
    void IPointerDown.OnPointerDown(PointerEvent e) => Control.Tap();
}
