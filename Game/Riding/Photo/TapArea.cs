/// <summary>
/// Calls an action when one finger taps without moving. Other components of the same object handle dragging and pinching.
/// </summary>
sealed class TapArea(Action tapped) : Component, IPointerDown, IPointerUp
{
    int m_fingers;
    bool m_isAlone;

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        if (e.Button == PointerButton.Primary) m_isAlone = ++m_fingers == 1;
    }

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        if (e.Button != PointerButton.Primary) return;
        m_fingers--;
        if (m_isAlone && Vector2.Distance(e.PressedAt, e.Position) <= Pointer.DragThreshold) tapped();
    }
}
