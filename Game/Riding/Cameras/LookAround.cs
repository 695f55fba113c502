/// <summary>
/// Converts input from the right stick, keys and the mouse (with its right button held) to the same drag events as touches, to turn the
/// camera.
/// </summary>
[Order(-30)]
sealed class LookAround : Component
{
    /// <summary>Speed in screen units per second.</summary>
    const float StickSpeed = 450;

    Vector2 m_finger;
    bool m_looks;

    protected override void OnUpdate()
    {
        var input = HxPlayerInput.Instance;
        var way = input.GetVector2Value(HxInputAction.CameraRotation);
        bool isMouse = Input.LastDevice != DeviceKind.Pad;
        float stick = StickSpeed * TouchInputAxisController.Scale * Clock.RealDelta;
        if (!isMouse) way *= stick;
        way += input.GetVector2Value(HxInputAction.PhotoLook) * stick;
        // When the player steers by looking, the drag continues even while the mouse doesn't move.
        bool looks = way != default || isMouse && m_looks && input.GetVector2Value(HxInputAction.CameraRelativeHorseSteering).Y > 0;
        if (looks != m_looks)
        {
            m_looks = looks;
            if (looks) input.InjectTouchDragStart(m_finger = Display.Size / 2);
            else input.InjectTouchDragEnd();
        }
        if (way == default) return;
        input.InjectTouchDrag(m_finger += way, way);
    }

    protected override void OnDisable()
    {
        if (m_looks && HxPlayerInput.Exists) HxPlayerInput.Instance.InjectTouchDragEnd();
        m_looks = false;
    }
}
