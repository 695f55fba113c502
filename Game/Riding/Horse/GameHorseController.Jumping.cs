/// <summary>
/// Jumping over fences. The caller decides when to jump; the horse keeps its speed in the air and gets a small bonus after landing.
/// </summary>
sealed partial class GameHorseController
{
    /// <summary>Acceleration before a fence with a short run-up, in metres per second squared.</summary>
    const float GATHERING = 10;
    /// <summary>The share of the speed of a canter with which a ridden horse still jumps, for example uphill.</summary>
    const float NEARLY = 0.85f;

    static readonly NameId s_jump = "Jump";

    /// <summary>Progress of the jump from 0 to 1; -1 on the ground.</summary>
    float m_jumpingProgress = -1;
    Collider? m_jumpingCollider;

    public float JumpDuration => m_jumpDuration;
    public float JumpPeakTime => m_jumpPeakTime;
    public int MinJumpTargetGait => m_minJumpTargetGait;
    public bool IsJumping() => m_jumpingProgress >= 0;

    /// <summary>Whether the horse is fast enough and moves straight ahead.</summary>
    public bool CanJump() => m_activeLowerGaitIndex >= m_minJumpTargetGait
        && MathF.Abs(m_currentSidewaysSpeed) <= m_jumpingSidewaySpeedThreshold;

    /// <summary>Speeds up more than usual, for a fence with a short run-up.</summary>
    public bool GathersSpeed { get; set; }

    /// <summary>Whether the rider asks for a canter or a faster gait.</summary>
    public bool WantsCanter => m_quickStartActive || m_currentDesiredGaitIndex >= m_minJumpTargetGait;

    /// <summary>Whether the rider asks for a canter and the horse goes straight ahead, only a little more slowly than that.</summary>
    public bool NearlyCanters => WantsCanter && m_currentSpeed >= NEARLY * m_forwardGaits[m_minJumpTargetGait].Speed
        && MathF.Abs(m_currentSidewaysSpeed) <= m_jumpingSidewaySpeedThreshold;

    /// <summary>Whether the rider asks for a canter and the horse can reach it before it must jump, from this distance in metres.</summary>
    public bool CanGatherSpeed(float distance)
    {
        float speed = m_forwardGaits[m_minJumpTargetGait].Speed, takeOff = speed * m_jumpDuration * m_jumpPeakTime;
        return WantsCanter && m_currentSpeed >= 0 && MathF.Abs(m_currentSidewaysSpeed) <= m_jumpingSidewaySpeedThreshold
            && speed * speed - m_currentSpeed * m_currentSpeed <= 2 * GATHERING * MathF.Max(distance - takeOff * 0.8f, 0);
    }

    public void EnsureMinimumJumpSpeed()
    {
        float least = m_forwardGaits[m_minJumpTargetGait].Speed;
        if (least > m_currentSpeed) OverrideSpeed(least);
    }

    /// <summary>Collisions with the obstacle are disabled until the horse has passed it.</summary>
    public void StartJump(Collider? jumpingCollider)
    {
        m_jumpingProgress = 0;
        m_jumpingCollider = jumpingCollider;
        HorseAnimator?.Fire(s_jump);
        AvatarAnimator?.Fire(s_jump);
        OnHorseJumpStarted?.Invoke();
    }

    /// <summary>Returns true while the horse is in the air.</summary>
    bool UpdateJump(float deltaTime)
    {
        if (!IsJumping()) return false;
        m_jumpingProgress += deltaTime / m_jumpDuration;
        if (m_jumpingProgress <= 1) return true;
        m_speedBonusStack.AddOrUpdateBonus(GameHorseBonusType.Jump, m_jumpingSpeedBonus, m_jumpingSpeedBonusDuration);
        m_jumpingProgress = -1;
        m_jumpingCollider = null;
        OnHorseJumpCompleted?.Invoke();
        return false;
    }
}
