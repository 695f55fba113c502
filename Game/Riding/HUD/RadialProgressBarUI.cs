/// <summary>A round bar with a largest value, the true one, and one that shows where it comes from.</summary>
sealed class RadialProgressBarUI : Component
{
    float m_maxProgress = 0.8f, m_trueProgress, m_trailingProgress;

    /// <summary>The middle of the ring, in shares of the element's size beside its own middle.</summary>
    public Vector2 UVOrigin { get; init; }
    /// <summary>Degrees, clockwise from the top.</summary>
    public float StartAngle { get; init; }
    public float EndAngle { get; init; } = 360;
    /// <summary>By which the backing reaches further at both ends.</summary>
    public float AnglePadding { get; init; }
    /// <summary>Or else it fills from its end to its start.</summary>
    public bool FillClockwise { get; init; } = true;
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
        Backing.SetupProperties(UVOrigin, StartAngle, EndAngle, AnglePadding, FillClockwise);
        Backing.TrueProgress = Backing.TrailingProgress = m_maxProgress;
        Bar.SetupProperties(UVOrigin, StartAngle, EndAngle, anglePadding: 0, FillClockwise);
        Bar.TrueProgress = MathF.Min(m_trueProgress, m_maxProgress);
        Bar.TrailingProgress = MathF.Min(m_trailingProgress, m_maxProgress);
    }

    protected override void OnEnable() => UpdateUIElements();
}
