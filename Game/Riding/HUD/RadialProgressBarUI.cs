/// <summary>A round bar with a largest value, the true one, and one that shows where it comes from.</summary>
sealed class RadialProgressBarUI : Component
{
    float m_maxProgress = 0.8f, m_trueProgress, m_trailingProgress;

    public required RadialProgressBarUIElement Backing { get; init; }
    public required RadialProgressBarUIElement Bar { get; init; }

    public float MaxProgress
    {
        get => m_maxProgress;
        set
        {
            m_maxProgress = value;
            UpdateUIElements();
        }
    }

    public float TrueProgress { get => m_trueProgress; set => Bar.TrueProgress = MathF.Min(m_trueProgress = value, m_maxProgress); }

    public float TrailingProgress
    {
        get => m_trailingProgress;
        set => Bar.TrailingProgress = MathF.Min(m_trailingProgress = value, m_maxProgress);
    }

    public void UpdateUIElements()
    {
        Backing.TrueProgress = Backing.TrailingProgress = m_maxProgress;
        Bar.TrueProgress = MathF.Min(m_trueProgress, m_maxProgress);
        Bar.TrailingProgress = MathF.Min(m_trailingProgress, m_maxProgress);
    }

    protected override void OnEnable() => UpdateUIElements();
}
