/// <summary>The visible movements: the tilt of the body, and the values for the animations of horse and rider.</summary>
sealed partial class GameHorseController
{
    const float ANIM_PARAM_TOLERANCE = 0.01f, SmoothTime = 0.5f;

    static readonly NameId s_speed = "Speed", s_steering = "Steering", s_quickStop = "QuickStop",
        s_tightSteer = "TightSteer", s_jump = "Jump";
    static readonly NameId s_wading = "Wading", s_spent = "Spent";

    float m_currentAnimationSpeed, m_currentAnimationSpeedChange, m_currentAnimationSidewaysSpeed, m_currentAnimationSidewaysSpeedChange;
    float m_animatorTurnSpeed, m_animatorTurnSpeedChange, m_currentPitchRot, m_currentPitchSpeed;
    float m_lastSentAnimSpeed = float.MinValue, m_lastSentAnimSteering = float.MinValue, m_lastSentAnimTightSteer = float.MinValue;
    bool m_lastSentQuickStopAnimState;

    HorseSprintTrailEffect? m_sprintEffect;

    public float CurrentAnimationSpeed => m_currentAnimationSpeed;

    /// <summary>The effect behind a fast horse; null removes it.</summary>
    public void SetSprintTrailEffect(HorseSprintTrailEffect? effect)
    {
        m_sprintEffect = effect;
        if (effect != null) effect.Owner.Active = true;
    }

    /// <summary>It appears in a canter and is strongest in a sprint.</summary>
    void ShowSprintTrail()
    {
        if (m_sprintEffect) m_sprintEffect.SetTrailEffectiveness((m_currentSpeed - m_defaultCanterSpeed) / (m_topSpeed
            - m_defaultCanterSpeed));
    }

    public void ShowRefusal() => Bearing?.Refuse();

    /// <summary>Null before the body was created.</summary>
    public HorseMotion.Bearing? Bearing => HorseAnimator?.Owner.Get<HorseMotion.HorseSteps>()?.Mover.Bearing;

    /// <summary>Smooths the value of the turn for the animations.</summary>
    public void UpdateAnimatorTurnValue(float deltaTime) => m_animatorTurnSpeed = Damp.To(
        m_animatorTurnSpeed, m_currentTurnSpeed, ref m_animatorTurnSpeedChange, m_animationTurnSpeedSmoothDampingTime, deltaTime);

    /// <summary>Tilts the body with the slope and while it slides.</summary>
    void TiltBody(Quaternion rotation, float deltaTime)
    {
        float slide = m_currentAnimationSidewaysSpeed / -m_sidewayMaxSpeedAnim, oversteer = slide * m_sidewayMaxOversteerAngle;
        var normal = CharacterMotor.Ground.IsStable && !IsJumping() ? CharacterMotor.Ground.Normal : Vector3.UnitY;
        var forward = Vector3.Transform(Vector3.UnitZ, rotation * Angles.Yaw(oversteer));
        float pitch = float.RadiansToDegrees(MathF.Asin(Math.Clamp(Vector3.Dot(normal, forward), -1, 1)));
        m_currentPitchRot = Utils.SmoothDampAngleIgnoreOvershoot(
            m_currentPitchRot, pitch, ref m_currentPitchSpeed, m_pitchSmoothDampingTime, float.MaxValue, deltaTime);
        if (HorseRotationParent is { } body)
            body.LocalRotation = Angles.FromEuler(new(m_currentPitchRot, oversteer, slide * m_quickTurnTiltAngle));
    }

    void SendSteering()
    {
        float steering = Math.Clamp(m_animatorTurnSpeed / m_turnSpeed, -1, 1);
        if (MathF.Abs(steering - m_lastSentAnimSteering) > ANIM_PARAM_TOLERANCE) Send(s_steering, m_lastSentAnimSteering = steering);
    }

    void SendSpeed(float target, float deltaTime)
    {
        m_currentAnimationSpeed = Utils.SmoothDampIgnoreOvershoot(
            m_currentAnimationSpeed, target, ref m_currentAnimationSpeedChange, SmoothTime, float.PositiveInfinity, deltaTime);
        if (target == 0 && MathF.Abs(m_currentAnimationSpeed) < 0.01f) m_currentAnimationSpeed = m_currentAnimationSpeedChange = 0;
        bool stops = m_quickStopActive || m_activeLowerGaitIndex >= m_currentDesiredGaitIndex + 2;
        if (stops != m_lastSentQuickStopAnimState) Send(s_quickStop, (m_lastSentQuickStopAnimState = stops) ? 1 : 0);
        if (!Utils.Approximately(m_currentAnimationSpeed, m_lastSentAnimSpeed))
            Send(s_speed, m_lastSentAnimSpeed = m_currentAnimationSpeed);

        m_currentAnimationSidewaysSpeed = Utils.SmoothDampIgnoreOvershoot(m_currentAnimationSidewaysSpeed,
            m_isReallyQuickTurning ? m_currentSidewaysSpeed : 0, ref m_currentAnimationSidewaysSpeedChange,
            SmoothTime, float.PositiveInfinity, deltaTime);
        float tightSteer = m_currentAnimationSidewaysSpeed / -m_sidewayMaxSpeedAnim;
        if (MathF.Abs(tightSteer - m_lastSentAnimTightSteer) > ANIM_PARAM_TOLERANCE)
            Send(s_tightSteer, m_lastSentAnimTightSteer = tightSteer);
        SendCondition();
    }

    /// <summary>The horse only breathes more heavily when less than half of its stamina is left.</summary>
    void SendCondition()
    {
        HorseAnimator?.Put(s_wading, CurrentGroundType == GroundType.Water);
        HorseAnimator?.Put(s_spent, m_stamina.IsExhausted ? 1 : MathF.Max(0, 1 - 2 * GetStaminaRemainingPercent()));
    }

    void Send(NameId name, float value)
    {
        HorseAnimator?.Put(name, value);
        AvatarAnimator?.Put(name, value);
    }
}
