/// <summary>Calls one action when a finger presses it and another one when it is released.</summary>
sealed class HeldButton(Action pressed, Action released) : Component, IPointerDown, IPointerUp
{
    bool m_isHeld;

    public void OnPointerDown(PointerEvent e)
    {
        m_isHeld = true;
        pressed();
    }

    public void OnPointerUp(PointerEvent e) => Release();
    protected override void OnDisable() => Release();

    void Release()
    {
        if (!m_isHeld) return;
        m_isHeld = false;
        released();
    }
}
