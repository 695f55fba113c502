/// <summary>Tilts the visible horse, and smooths the values for the animations of horse and rider before it passes them on.</summary>
sealed class HorseAnimationValues(GameHorseController horse)
{
    const float ANIM_PARAM_TOLERANCE = 0.01f, SmoothTime = 0.5f;

    static readonly NameId s_speed = "Speed", s_steering = "Steering", s_quickStop = "QuickStop", s_tightSteer = "TightSteer",
        s_wading = "Wading", s_spent = "Spent";

    float m_currentAnimationSpeedChange, m_currentAnimationSidewaysSpeed, m_currentAnimationSidewaysSpeedChange;
    float m_animatorTurnSpeed, m_animatorTurnSpeedChange, m_currentPitchRot, m_currentPitchSpeed;
    float m_lastSentAnimSpeed = float.MinValue, m_lastSentAnimSteering = float.MinValue, m_lastSentAnimTightSteer = float.MinValue;
    bool m_lastSentQuickStopAnimState;

    /// <summary>The smoothed speed in metres per second.</summary>
    public float Speed { get; private set; }

    /// <summary>Sets the speed without smoothing.</summary>
    public void OverrideSpeed(float speed) => (Speed, m_currentAnimationSpeedChange) = (speed, 0);

    /// <param name="turnSpeed">Degrees per second.</param>
    public void UpdateTurn(float turnSpeed, float deltaTime) => m_animatorTurnSpeed = Damp.To(
        m_animatorTurnSpeed, turnSpeed, ref m_animatorTurnSpeedChange, horse.m_animationTurnSpeedSmoothDampingTime, deltaTime);

    public void SendSteering()
    {
        float steering = Math.Clamp(m_animatorTurnSpeed / horse.TurnSpeed, -1, 1);
        if (MathF.Abs(steering - m_lastSentAnimSteering) > ANIM_PARAM_TOLERANCE) Send(s_steering, m_lastSentAnimSteering = steering);
    }

    /// <summary>Tilts the body with the slope and while it slides.</summary>
    public void TiltBody(Quaternion rotation, float deltaTime)
    {
        float slide = m_currentAnimationSidewaysSpeed / -horse.m_sidewayMaxSpeedAnim, oversteer = slide * horse.m_sidewayMaxOversteerAngle;
        var ground = horse.CharacterMotor.Ground;
        var normal = ground.IsStable && !horse.IsJumping() ? ground.Normal : Vector3.UnitY;
        var forward = Vector3.Transform(Vector3.UnitZ, rotation * Angles.Yaw(oversteer));
        float pitch = float.RadiansToDegrees(MathF.Asin(Math.Clamp(Vector3.Dot(normal, forward), -1, 1)));
        m_currentPitchRot = Utils.SmoothDampAngleIgnoreOvershoot(
            m_currentPitchRot, pitch, ref m_currentPitchSpeed, horse.m_pitchSmoothDampingTime, float.MaxValue, deltaTime);
        if (horse.HorseRotationParent is { } body)
            body.LocalRotation = Angles.FromEuler(new(m_currentPitchRot, oversteer, slide * horse.m_quickTurnTiltAngle));
    }

    /// <param name="target">The speed that the horse is changing to.</param>
    /// <param name="stops">Whether the horse slows down abruptly.</param>
    public void SendSpeed(float target, bool stops, float deltaTime)
    {
        Speed = Utils.SmoothDampIgnoreOvershoot(
            Speed, target, ref m_currentAnimationSpeedChange, SmoothTime, float.PositiveInfinity, deltaTime);
        if (target == 0 && MathF.Abs(Speed) < 0.01f) Speed = m_currentAnimationSpeedChange = 0;
        if (stops != m_lastSentQuickStopAnimState) Send(s_quickStop, (m_lastSentQuickStopAnimState = stops) ? 1 : 0);
        if (!Utils.Approximately(Speed, m_lastSentAnimSpeed)) Send(s_speed, m_lastSentAnimSpeed = Speed);

        m_currentAnimationSidewaysSpeed = Utils.SmoothDampIgnoreOvershoot(m_currentAnimationSidewaysSpeed,
            horse.IsReallyQuickTurning ? horse.CurrentSidewaysSpeed : 0, ref m_currentAnimationSidewaysSpeedChange,
            SmoothTime, float.PositiveInfinity, deltaTime);
        float tightSteer = m_currentAnimationSidewaysSpeed / -horse.m_sidewayMaxSpeedAnim;
        if (MathF.Abs(tightSteer - m_lastSentAnimTightSteer) > ANIM_PARAM_TOLERANCE)
            Send(s_tightSteer, m_lastSentAnimTightSteer = tightSteer);
        SendCondition();
    }

    /// <summary>The horse only breathes more heavily when less than half of its stamina is left.</summary>
    void SendCondition()
    {
        horse.HorseAnimator?.SetValue(s_wading, horse.CurrentGroundType == GroundType.Water);
        bool isExhausted = horse.GetStaminaStatus() == GameHorseController.StaminaStatus.Exhausted;
        horse.HorseAnimator?.SetValue(s_spent, isExhausted ? 1 : MathF.Max(0, 1 - 2 * horse.GetStaminaRemainingPercent()));
    }

    void Send(NameId name, float value)
    {
        horse.HorseAnimator?.SetValue(name, value);
        horse.AvatarAnimator?.SetValue(name, value);
    }
}
