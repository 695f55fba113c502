/// <summary>Sets the small buttons of a row or column further apart while fingers press them.</summary>
sealed class FingerRoom(float spacing = Gap.Wide) : Component
{
    float m_usual;
    bool m_isWide, m_hasMoved;

    protected override void OnCreate() => m_usual = Owner.Get<Line>()!.Spacing;

    /// <summary>Nothing moves away from under a finger.</summary>
    protected override void OnLateUpdate()
    {
        if (m_hasMoved) ShowPressed();
        m_hasMoved = false;
        bool isTouched = Input.LastDevice == DeviceKind.Touch;
        if (isTouched == m_isWide || Pointer.Count > 0) return;
        m_isWide = m_hasMoved = isTouched;
        Owner.Get<Line>()!.Spacing = isTouched ? spacing : m_usual;
    }

    /// <summary>In a list it may now lie out of view.</summary>
    void ShowPressed()
    {
        if (Focus.Selected?.Transform is RectTransform pressed && pressed.IsWithin(Transform))
            Owner.GetAbove<ScrollView>()?.Show(pressed);
    }
}
