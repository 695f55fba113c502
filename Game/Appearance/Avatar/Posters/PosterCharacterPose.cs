/// <summary>A position on a poster, with the pose of the figure that stands there.</summary>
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
