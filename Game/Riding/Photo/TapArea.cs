/// <summary>Hears one finger that comes and goes without a way: what drags and pinches hears the rest on the same object.</summary>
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
