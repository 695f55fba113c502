using Quorvik.Windows;

/// <summary>Lets the blurred backdrop fade in; it lies below a window that has a Darkenator.</summary>
sealed class WindowTransitionBlurEnter : WindowTransitionEnter
{
    bool m_isIn;
    Tween? m_fade;

    public float Duration { get; init; } = 0.25f;
    public float Delay { get; init; }
    public Ease EasingMode { get; init; } = Ease.Linear;

    public override bool IsAnimating => BlurManager.Exists && BlurManager.Instance.IsAnimating;

    public override void Init()
    {
        if (BlurManager.Exists) BlurManager.Instance.InitBlurTransition();
    }

    public override void Execute()
    {
        if (ComeIn()) m_fade = BlurManager.Instance.ExecuteBlurTransition(isEnter: true, Duration, Delay, EasingMode);
    }

    public override void Skip()
    {
        if (ComeIn()) BlurManager.Instance.SkipBlurTransition(isEnter: true);
    }

    /// <summary>What another window has begun goes on.</summary>
    public override void KillAnimation() => m_fade?.Stop();

    /// <summary>False when the window has not come in, or has left already.</summary>
    public bool Leave()
    {
        bool wasIn = m_isIn;
        m_isIn = false;
        return wasIn && BlurManager.Exists;
    }

    /// <summary>A window that goes without its exit takes the blur along.</summary>
    protected override void OnDisable()
    {
        if (Leave()) BlurManager.Instance.SkipBlurTransition(isEnter: false);
    }

    bool ComeIn()
    {
        bool comes = !m_isIn && BlurManager.Exists;
        m_isIn |= comes;
        return comes;
    }
}

/// <summary>Lets the blurred backdrop fade out when no other window needs it; stands beside the one that lets it in.</summary>
sealed class WindowTransitionBlurExit : WindowTransitionExit
{
    Tween? m_fade;

    public float Duration { get; init; } = 0.25f;
    public float Delay { get; init; }
    public Ease EasingMode { get; init; } = Ease.Linear;

    public override bool IsAnimating => m_fade is { IsRunning: true };

    public override void Execute()
    {
        if (Owner.Get<WindowTransitionBlurEnter>()?.Leave() == true)
            m_fade = BlurManager.Instance.ExecuteBlurTransition(isEnter: false, Duration, Delay, EasingMode);
    }

    public override void KillAnimation() => m_fade?.Stop();
}
