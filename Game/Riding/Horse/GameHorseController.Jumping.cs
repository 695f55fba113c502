/// <summary>
/// Jumping over fences. The caller decides when to jump; the horse keeps its speed in the air and gets a small bonus after landing.
/// </summary>
sealed partial class GameHorseController
{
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
        OnHorseJumpCompleted?.Invoke();
        m_jumpingProgress = -1;
        m_jumpingCollider = null;
        return false;
    }
}
