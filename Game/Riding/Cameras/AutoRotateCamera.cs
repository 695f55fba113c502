/// <summary>
/// A pivot that turns smoothly behind its target while the player steers to the side. The player can also turn it and zoom. This game
/// doesn't use it.
/// </summary>
sealed class AutoRotateCamera : Component, IPinchZoomHandler
{
    ICharacter? m_targetCharacter;
    float m_pitch, m_yaw, m_currentAngularXVel, m_currentAngularYVel, m_targetManualXAngle, m_targetManualYAngle;
    float m_defaultZoom, m_currentZoom, m_targetZoom, m_zoomVel, m_pinchZoomStart;
    Vector3 m_minZoomPos, m_maxZoomPos;
    bool m_manualMode;

    public float RotateSpeed { get; init; } = 180;
    public float SmoothingTime { get; init; } = 1;
    public HxInputAction StickInputAction { get; init; } = HxInputAction.CameraRelativeHorseSteering;
    public float ManualSmoothingTime { get; init; } = 0.2f;
    public MinMax VerticalRot { get; init; } = new(-30, 35);
    public float CameraRotSensitivity { get; init; } = 0.1f;
    public required Transform CameraZoomTransform { get; init; }
    /// <summary>The position along the view direction in metres, without zoom and with full zoom.</summary>
    public MinMax ZoomZ { get; init; } = new(0, 4.5f);
    public float ZoomDeltaMultiplier { get; init; } = 0.005f;

    public void SetTargetCharacter(ICharacter character) => m_targetCharacter = character;

    public void Reset()
    {
        m_currentZoom = m_targetZoom = m_defaultZoom;
        if (m_targetCharacter == null) return;
        m_targetManualXAngle = 0;
        Transform.Rotation = Angles.Yaw(m_targetCharacter.GetCurrentYRotAngle());
    }

    public void UpdateRotationTargetsFromDrag(float dragDeltaX, float dragDeltaY)
    {
        m_targetManualXAngle = VerticalRot.Clamp(m_targetManualXAngle - dragDeltaY);
        m_targetManualYAngle += dragDeltaX;
    }

    public void OnPlayerDragReleased() => m_manualMode = false;

    void IPinchZoomHandler.OnPinchZoomStart() => m_pinchZoomStart = m_targetZoom;
    void IPinchZoomHandler.OnPinchZoom(float normalisedZoomOffset, float angle) =>
        m_targetZoom = Math.Clamp(m_pinchZoomStart + normalisedZoomOffset, 0, 1);

    protected override void OnCreate()
    {
        var (place, turn) = (CameraZoomTransform.LocalPosition, CameraZoomTransform.Rotation);
        m_minZoomPos = place + Vector3.Transform(new(0, 0, ZoomZ.Min), turn);
        m_maxZoomPos = place + Vector3.Transform(new(0, 0, ZoomZ.Max), turn);
        if (!Utils.Approximately(ZoomZ.Min, ZoomZ.Max)) m_defaultZoom = m_currentZoom = m_targetZoom = -ZoomZ.Min / (ZoomZ.Max - ZoomZ.Min);
    }

    protected override void OnEnable() => HxPlayerInput.Instance.RegisterPinchZoomHandler(this);

    protected override void OnDisable()
    {
        if (HxPlayerInput.Exists) HxPlayerInput.Instance.UnregisterPinchZoomHandler(this);
    }

    protected override void OnUpdate()
    {
        if (m_targetCharacter == null) return;
        var angles = Angles.ToEuler(Transform.Rotation);
        (m_pitch, m_yaw) = (angles.X, angles.Y);
        var stick = HxPlayerInput.Instance.GetVector2Value(HxInputAction.CameraRotation);
        if (stick == default) m_manualMode = false;
        else
        {
            if (!m_manualMode) (m_manualMode, m_targetManualXAngle, m_targetManualYAngle) = (true, Angles.Between(0, m_pitch), m_yaw);
            UpdateRotationTargetsFromDrag(stick.X * CameraRotSensitivity, stick.Y * CameraRotSensitivity);
        }
        if (m_manualMode) Turn(m_targetManualXAngle, m_targetManualYAngle, ManualSmoothingTime, float.MaxValue);
        else Turn(0, m_targetCharacter.GetCurrentYRotAngle(), SmoothingTime, FollowSpeed(m_targetCharacter));
        Transform.Rotation = Angles.FromEuler(new(m_pitch, m_yaw, 0));
        Zoom();
    }

    float FollowSpeed(ICharacter character)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, character.GetCurrentRotation());
        var right = Transform.Right with { Y = 0 };
        right = right.Length() > 1e-5f ? Vector3.Normalize(right) : default;
        return MathF.Abs(HxPlayerInput.Instance.GetVector2XValue(StickInputAction) * Vector3.Dot(forward, right)) * RotateSpeed;
    }

    void Turn(float pitch, float yaw, float time, float speed)
    {
        m_pitch = Utils.SmoothDampAngleIgnoreOvershoot(m_pitch, pitch, ref m_currentAngularXVel, time, speed, Clock.Delta);
        m_yaw = Utils.SmoothDampAngleIgnoreOvershoot(m_yaw, yaw, ref m_currentAngularYVel, time, speed, Clock.Delta);
    }

    void Zoom()
    {
        float axis = HxPlayerInput.Instance.GetAxisValue(HxInputAction.CameraZoom);
        if (axis != 0) m_targetZoom = Math.Clamp(m_targetZoom + axis * ZoomDeltaMultiplier * Clock.Delta, 0, 1);
        m_currentZoom = Utils.SmoothDampIgnoreOvershoot(m_currentZoom, m_targetZoom, ref m_zoomVel,
            ManualSmoothingTime, float.MaxValue, Clock.Delta);
        CameraZoomTransform.LocalPosition = Vector3.Lerp(m_minZoomPos, m_maxZoomPos, Math.Clamp(m_currentZoom, 0, 1));
    }
}
