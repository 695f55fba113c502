namespace Engine;

/// <summary>
/// Belongs above buttons that lie on a GestureArea, such as the signs on a map. A finger that moves away from a button takes part in the
/// gesture, and the wheel works there, too.
/// </summary>
public sealed class GesturesOnTop(GestureArea area) : Component, IDragBegin, IDrag, IDragEnd, IScroll
{
    void IDragBegin.OnDragBegin(PointerEvent e) => area.Add(e);
    void IDrag.OnDrag(PointerEvent e) => area.Move(e);
    void IDragEnd.OnDragEnd(PointerEvent e) => area.Remove(e);
    void IScroll.OnScroll(PointerEvent e) => area.Scroll(e);
}
