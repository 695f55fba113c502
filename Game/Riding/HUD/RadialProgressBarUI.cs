/// <summary>A round bar with a maximum, a current value, and a trailing value.</summary>
sealed class RadialProgressBarUI : Component
{
    float m_maxProgress = 0.8f, m_trueProgress, m_trailingProgress;

    /// <summary>The offset of the ring's centre from that of the element, in shares of its size.</summary>
    public Vector2 UVOrigin { get; init; }
    /// <summary>In degrees, clockwise from the top.</summary>
    public float StartAngle { get; init; }
    public float EndAngle { get; init; }
    /// <summary>By how much the background is longer at both ends, in degrees.</summary>
    public float AnglePadding { get; init; }
    /// <summary>When false, it fills from the end to the start.</summary>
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
