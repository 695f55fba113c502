/// <summary>
/// Calls an action when one finger taps without moving. Other components of the same object handle dragging and pinching.
/// </summary>
sealed class TapArea(Action tapped) : Component, IPointerDown, IPointerUp
{
    bool m_isAlone;

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        if (e.Button == PointerButton.Primary) m_isAlone = Pointer.Count == 1;
    }

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        if (e.Button == PointerButton.Primary && m_isAlone && !e.Cancelled
            && Vector2.Distance(e.PressedAt, e.Position) <= Pointer.DragThreshold) tapped();
    }
}
