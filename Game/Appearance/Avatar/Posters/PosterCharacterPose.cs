using Game;

/// <summary>A place on a poster, and the frozen pose of whoever takes it.</summary>
sealed class PosterCharacterPose(AnimationPose basePose, params AnimationPoseLayer[] poseLayers) : Component
{
    Sitter? m_animator;

    public void SetAnimator(Sitter? animator)
    {
        m_animator = animator;
        ApplyPose();
    }

    public void ApplyPose()
    {
        if (m_animator == null || !IsOn) return;
        m_animator.Hold([basePose, .. poseLayers]);
        m_animator.Settle();
    }
}
