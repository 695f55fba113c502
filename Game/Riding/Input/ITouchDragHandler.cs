/// <summary>Hears one finger, or the mouse; in pixels.</summary>
interface ITouchDragHandler
{
    void OnTouchDragStart(Vector2 position) { }
    void OnTouchDrag(Vector2 position, Vector2 delta) { }
    void OnTouchDragEnd() { }
}
