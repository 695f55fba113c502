using Quorvik.UI;

namespace Quorvik.Tutorial;

/// <summary>
/// How the darkening works: always visible; invisible, only blocking input; shown briefly after a click outside the target; or waiting
/// for a click anywhere.
/// </summary>
public enum DarkenatorMode { AlwaysVisible, AlwaysInvisible, PulseWhenInvalidClick, TapToContinue }

/// <summary>
/// Darkens the screen around a target, and blocks all input outside it. If the target is missing for too long, input is allowed again;
/// without any target it is blocked until Hide is called.
/// </summary>
public class TutorialDarkenator : ATutorialView, IPointerClick
{
    /// <summary>How far beyond the target a hole is completely clear.</summary>
    const float ClearMargin = 5;
    /// <summary>The radii of a hole's corners.</summary>
    const float Rounded = 23, Sharp = 3;

    readonly CanvasGroup m_colourGroup;
    readonly TutorialShade m_shade;
    readonly List<(Rect, float)> m_holes = [];
    readonly Button m_anywhere;
    DarkenatorMode m_darkenatorMode;
    IDisposable? m_focus;
    bool m_waitsForFocus;
    Tween? m_currentTween;
    double m_lastPulse = double.MinValue, m_missingSince;

    /// <param name="root">The object to which this component will be added.</param>
    public TutorialDarkenator(Box root, Colour colour)
    {
        root.Add(m_colourGroup = new CanvasGroup { Alpha = 0, TakesPointers = false });
        root.Add(m_shade = new TutorialShade { Colour = colour, LetsThrough = LetsThrough });
        root.Add(m_anywhere = new Button { Interactable = false });
    }

    /// <summary>Raised for a click anywhere, in the mode TapToContinue.</summary>
    public event Action? OnDarkenatorTapped;

    /// <summary>How far the holes reach beyond their targets, with their soft edges.</summary>
    public float BorderPadding { get; set; } = 10;
    public float ShowHideFadeDuration { get; set; } = 0.25f;
    public float PulseFadeDuration { get; set; } = 0.5f;
    public float PulseHoldDuration { get; set; } = 0.5f;
    public float PulseCooldown { get; set; } = 2;
    /// <summary>After how many seconds without a target the input is allowed again.</summary>
    public float LongestWithoutTarget { get; set; } = 5;

    public bool IsShown { get; private set; }

    public virtual void Show(DarkenatorMode mode, string targetTag = "", int targetIndex = -1)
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
        Fade(0);
        base.Hide();
    }

    /// <summary>Briefly shows the darkening; returns false if it was shown just before.</summary>
    public bool Pulse()
    {
        if (Clock.Now <= m_lastPulse + 2 * PulseFadeDuration + PulseHoldDuration + PulseCooldown) return false;
        m_lastPulse = Clock.Now;
        m_currentTween?.Stop();
        m_currentTween = Tween.Sequence().OwnedBy(this)
            .At(0, m_colourGroup.DoFade(1, PulseFadeDuration))
            .At(PulseFadeDuration + PulseHoldDuration, m_colourGroup.DoFade(0, PulseFadeDuration));
        return true;
    }

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (m_darkenatorMode == DarkenatorMode.PulseWhenInvalidClick) Pulse();
    }

    protected override void OnEnable() => m_anywhere.Clicked = () => OnDarkenatorTapped?.Invoke();

    protected override void OnDisable()
    {
        m_focus?.Dispose();
        m_focus = null;
    }

    protected override void OnTargetChanged(TutorialTarget? previousTarget)
    {
        m_missingSince = Clock.Now;
        if (IsShown) HoldFocus();
    }

    protected override void Position()
    {
        m_holes.Clear();
        if (m_waitsForFocus && Focus.Areas.Count == 0) HoldFocus();
        if (CurrentTarget != null)
        {
            // The player can't scroll its list meanwhile, but a smaller window or a change to a touch screen may move the target.
            if (IsShown) Focus.Show((RectTransform)CurrentTarget.Transform);
            AddHoles();
        }
        else if (IsShown && HasGivenUp && m_focus != null) HoldFocus();
        // The holes stay in place while the darkening fades out.
        if (IsShown) m_shade.SetHoles(m_holes, BorderPadding - ClearMargin);
    }

    /// <summary>Adds the holes in the darkening.</summary>
    protected virtual void AddHoles() => AddHole(TargetRect, CurrentTarget!.Shape);

    protected void AddHole(Rect place, TargetShape shape)
    {
        var border = new Vector2(BorderPadding);
        var hole = Rect.Between(place.Min - border, place.Max + border);
        float corner = (shape == TargetShape.Box2 ? Sharp : Rounded) + BorderPadding - ClearMargin;
        m_holes.Add(shape == TargetShape.Circle ? (Around(hole), float.MaxValue) : (hole, corner));
    }

    /// <summary>True if the target has been missing for too long; then the input is allowed again.</summary>
    bool HasGivenUp => HasTag && m_darkenatorMode != DarkenatorMode.TapToContinue && CurrentTarget == null
        && Clock.Now > m_missingSince + LongestWithoutTarget;

    /// <summary>Whether a click at this point hits the target.</summary>
    protected virtual bool IsOnTarget(Vector2 screen) => CurrentTarget != null && ((RectTransform)CurrentTarget.Transform).Contains(screen);

    bool LetsThrough(Vector2 screen) => m_darkenatorMode != DarkenatorMode.TapToContinue && (HasGivenUp || IsOnTarget(screen));

    /// <summary>Restricts keys in the same way as clicks, and selects the first control of the target.</summary>
    protected void HoldFocus()
    {
        var used = Focus.Selected;
        // Not the control on which the selection of a new window begins.
        bool isChosen = Focus.ByKeys && Focus.IsChosen;
        m_focus?.Dispose();
        m_focus = null;
        // Otherwise the control would be selected again that was selected before the last target.
        if (used && Focus.CanReach(used)) Focus.Select(used);
        // A question or note that is open above the darkening keeps the keys until it is closed.
        m_waitsForFocus = IsShown && Focus.Areas.Count > 0;
        if (!IsShown || HasGivenUp || m_waitsForFocus) return;
        bool isOpen = m_darkenatorMode != DarkenatorMode.TapToContinue && CurrentTarget != null;
        bool isResting = Focus.IsResting;
        var free = isOpen ? FreeAreas() : [Owner];
        m_focus = Focus.Within(free);
        // The player has just pressed a key to go on in a text, and may press it once too often.
        if (isResting) Focus.Rest(isOpen ? FindOnlyChoice() : null);
        // Also after a click, so that Enter presses what the arrow points at, and not a neighbour of the control that was clicked.
        // What the player has just used may be a part of the next target, and then stays selected. The same is true for everything else
        // that the player can still choose by keys.
        else if (isOpen && Focus.Selected?.Transform is var selected && selected?.IsWithin(CurrentTarget!.Transform) != true
            && !(isChosen && selected != null && Array.Exists(free, area => selected.IsWithin(area.Transform))))
            Focus.Select(CurrentTarget!.Owner.GetBelow<Selectable>(inactive: false)?.Owner);
    }

    /// <summary>Returns the only control of the target; null if there are several.</summary>
    SceneObject? FindOnlyChoice()
    {
        var controls = new List<Selectable>();
        CurrentTarget!.Owner.GetAllBelow(controls, inactive: false);
        return controls is [var only] ? only.Owner : null;
    }

    /// <summary>The objects that keys can reach.</summary>
    protected virtual SceneObject[] FreeAreas() => [CurrentTarget!.Owner];

    void Fade(float alpha)
    {
        m_currentTween?.Stop();
        m_currentTween = m_colourGroup.DoFade(alpha, ShowHideFadeDuration);
    }

    static Rect Around(Rect hole)
    {
        float side = Math.Max(hole.Width, hole.Height);
        return new(hole.Centre.X - side / 2, hole.Centre.Y - side / 2, side, side);
    }
}
