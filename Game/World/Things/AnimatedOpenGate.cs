/// <summary>A gate that swings open when it is activated, together with its colliders.</summary>
sealed class AnimatedOpenGate : Component
{
    Quaternion m_defaultRotation = Quaternion.Identity;
    Tween? m_tween;

    public float Duration { get; init; } = 1;
    public Ease EaseMode { get; init; } = Ease.InOutQuad;
    /// <summary>In degrees.</summary>
    public Vector3 OpenRotation { get; init; }

    protected override void OnEnable()
    {
        m_defaultRotation = Transform.LocalRotation;
        m_tween = Tween.To(() => Transform.LocalRotation, turn => Transform.LocalRotation = turn, Angles.FromEuler(OpenRotation), Duration)
            .With(EaseMode).On(TimeKind.Game);
    }

    protected override void OnDisable()
    {
        m_tween?.Stop();
        Transform.LocalRotation = m_defaultRotation;
    }
}
