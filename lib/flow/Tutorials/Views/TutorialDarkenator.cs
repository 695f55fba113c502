namespace Quorvik.Tutorial;

/// <summary>What the dark does: be seen, only keep presses away, flash after a wrong press, or wait for any press.</summary>
public enum DarkenatorMode { AlwaysVisible, AlwaysInvisible, PulseWhenInvalidClick, TapToContinue }

/// <summary>
/// Darkens the screen around a target and keeps all input but for the target. A target that stays away for long gives the
/// input back, so that nobody is locked out; without any target it keeps all of it until it is hidden.
/// </summary>
public class TutorialDarkenator : ATutorialView, IPointerClick
{
    readonly CanvasGroup m_colourGroup;
    readonly TutorialShade m_shade;
    readonly Button m_anywhere;
    DarkenatorMode m_darkenatorMode;
    IDisposable? m_focus;
    Tween? m_currentTween;
    double m_lastPulse = double.MinValue, m_missingSince;

    /// <param name="root">The object that it is about to stand on.</param>
    public TutorialDarkenator(Box root, Colour colour)
    {
        root.Add(m_colourGroup = new CanvasGroup { Alpha = 0, TakesPointers = false });
        root.Add(m_shade = new TutorialShade { Colour = colour, LetsThrough = LetsThrough });
        root.Add(m_anywhere = new Button { Interactable = false });
    }

    /// <summary>A press anywhere, in the mode that waits for one.</summary>
    public event Action? OnDarkenatorTapped;

    public float BorderPadding { get; set; } = 16;
    public float ShowHideFadeDuration { get; set; } = 0.25f;
    public float PulseFadeDuration { get; set; } = 0.5f;
    public float PulseHoldDuration { get; set; } = 0.5f;
    public float PulseCooldown { get; set; } = 2;
    /// <summary>Seconds without a target after which the input is given back.</summary>
    public float LongestWithoutTarget { get; set; } = 5;

    public bool IsShown { get; private set; }

    public void Show(DarkenatorMode mode, string targetTag = "", int targetIndex = -1)
    {
        m_darkenatorMode = mode;
        IsShown = true;
        m_missingSince = Clock.Now;
        m_colourGroup.TakesPointers = true;
        m_anywhere.Interactable = mode == DarkenatorMode.TapToContinue;
        SetTarget(targetTag, targetIndex);
        HoldFocus();
        bool isVisible = mode is DarkenatorMode.AlwaysVisible or DarkenatorMode.TapToContinue;
        if (isVisible) Fade(1);
        else
        {
            m_currentTween?.Stop();
            m_colourGroup.Alpha = 0;
        }
    }

    public override void Hide()
    {
        if (!IsShown) return;
        IsShown = false;
        m_colourGroup.TakesPointers = false;
        m_anywhere.Interactable = false;
        m_focus?.Dispose();
        m_focus = null;
        m_lastPulse = double.MinValue;
        // The hole stays while the dark fades.
        Fade(0);
        base.Hide();
    }

    /// <summary>Shows for a moment what can be used; false when it has just done so.</summary>
    public bool Pulse()
    {
        if (Clock.Now <= m_lastPulse + 2 * PulseFadeDuration + PulseHoldDuration + PulseCooldown) return false;
        m_lastPulse = Clock.Now;
        m_currentTween?.Stop();
        m_currentTween = Tween.Sequence().OwnedBy(this)
            .At(0, AlphaTo(1, PulseFadeDuration))
            .At(PulseFadeDuration + PulseHoldDuration, AlphaTo(0, PulseFadeDuration));
        return true;
    }

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (m_darkenatorMode == DarkenatorMode.PulseWhenInvalidClick) Pulse();
    }

    protected override void OnEnable() => m_anywhere.Clicked = () => OnDarkenatorTapped?.Invoke();

    protected override void OnTargetChanged(TutorialTarget? previousTarget)
    {
        m_missingSince = Clock.Now;
        if (IsShown) HoldFocus();
    }

    protected override void Position()
    {
        if (CurrentTarget != null)
        {
            var place = TargetRect;
            var border = new Vector2(BorderPadding);
            var hole = Rect.Between(place.Min - border, place.Max + border);
            m_shade.Radius = CurrentTarget.Shape switch { TargetShape.Circle => float.MaxValue, TargetShape.Box2 => 8, _ => 28 };
            m_shade.Hole = CurrentTarget.Shape == TargetShape.Circle ? Around(hole) : hole;
        }
        else if (IsShown)
        {
            m_shade.Hole = default;
            if (HasGivenUp && m_focus != null) HoldFocus();
        }
    }

    /// <summary>Nobody can be kept waiting for something that does not come.</summary>
    bool HasGivenUp => HasTag && m_darkenatorMode != DarkenatorMode.TapToContinue && CurrentTarget == null
        && Clock.Now > m_missingSince + LongestWithoutTarget;

    /// <summary>Whether a press there is meant for what the tutorial points at.</summary>
    protected virtual bool IsOnTarget(Vector2 screen) => CurrentTarget != null && ((RectTransform)CurrentTarget.Transform).Contains(screen);

    bool LetsThrough(Vector2 screen) => m_darkenatorMode != DarkenatorMode.TapToContinue && (HasGivenUp || IsOnTarget(screen));

    /// <summary>Keys go where presses go.</summary>
    void HoldFocus()
    {
        m_focus?.Dispose();
        m_focus = HasGivenUp ? null
            : Focus.Within(m_darkenatorMode != DarkenatorMode.TapToContinue && CurrentTarget != null ? CurrentTarget.Owner : Owner);
    }

    void Fade(float alpha)
    {
        m_currentTween?.Stop();
        m_currentTween = AlphaTo(alpha, ShowHideFadeDuration);
    }

    Tween AlphaTo(float alpha, float seconds) =>
        Tween.To(() => m_colourGroup.Alpha, value => m_colourGroup.Alpha = value, alpha, seconds).OwnedBy(this);

    static Rect Around(Rect hole)
    {
        float side = Math.Max(hole.Width, hole.Height);
        return new(hole.Centre.X - side / 2, hole.Centre.Y - side / 2, side, side);
    }
}
