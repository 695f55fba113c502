using Quorvik.Localisation;
using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>Shows the notes that guide new players: a single one, or several through which the player pages.</summary>
sealed class ContextualNotes
{
    const float Width = 720, NarrowWidth = 560, NarrowestWidth = 360, ArrowRoom = 156, LeastBesideArrow = 90;

    /// <summary>The space that a note beside an arrow needs, with its margin.</summary>
    public static readonly Vector2 LeastRoom = new(NarrowestWidth + Gap.Margin, 140 + Gap.Margin);

    static readonly Pin s_place = Pin.At(Align.Bottom, Width, 0, y: 2 * Gap.Margin);

    readonly CanvasGroup m_pointers = new();
    readonly HiddenByPause m_pause = new();
    /// <summary>
    /// Where a note can stand that belongs to an arrow at its side. Y is how much higher or lower than the arrow it is, as a share of the
    /// distance at which their corners meet. With an X of 1 it extends above or below the arrow to the target.
    /// </summary>
    static readonly Vector2[] s_shifts =
    [
        new(0, 0), new(0, 0.5f), new(0, -0.5f), new(0, 1), new(0, -1), new(0, 1.15f), new(0, -1.15f), new(1, 1.15f),
        new(1, -1.15f), new(0, 1.3f), new(0, -1.3f), new(1, 1.3f), new(1, -1.3f), new(0, 1.6f), new(0, -1.6f), new(1, 1.6f), new(1, -1.6f),
        new(1, 2),
    ];
    /// <summary>Half of the arrow's width.</summary>
    const float HalfArrow = 38;
    /// <summary>How much less a note must cover at another height before it moves there, as a share of its area.</summary>
    const float WorthMoving = 0.15f;
    /// <summary>How much less it must cover for each step away from the arrow.</summary>
    const float WorthShifting = 0.04f;
    const float SecondsBetweenChecks = 0.3f;
    const int FirstChecks = 4;
    /// <summary>
    /// A note that would cover more of a horse than this near its arrow goes to the bottom of the screen, if it covers less there.
    /// </summary>
    const float MuchOfHorse = 0.3f;

    readonly ClearOfButtons m_clear = new(2 * Gap.Margin);
    readonly CoveredByNote m_covered = new();
    Box? m_note, m_signature, m_next;
    ControlWords? m_text;
    TweenAnimator? m_animator;
    bool m_skipCurrentContextualNote, m_isApart;
    HighlightOrientation? m_arrow;
    Vector2 m_shift;
    float m_width;
    int m_checks;
    double m_nextCheck;

    /// <summary>True while a note is visible.</summary>
    public bool IsShown => m_note!.Active;

    public Box Build() => new("Note of the screen") { m_pause, m_pause.Group, Note() };

    Box Note() => m_note = new("Note", s_place, active: false)
    {
        m_clear, m_pointers, Skin.Surface("balloon"),
        new Column { Padding = new(Gap.Wide, Gap.Roomy), Spacing = Gap.Base, Alignment = Align.Centre },
        new SizeFitter { Fits = Axis.Height },
        (m_animator = new() { AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked, EntrySequence = Moves.PopIn(Pace.PanelIn) }),
        Label(),
        (m_signature = Ui.Heading("", TextSize.Heading)),
        (m_next = Ui.Button(Words.Of("core.continue"), Skip, "Continue", type: ButtonLook.Quiet)),
    };

    /// <summary>Places the note at the other end of an arrow that points at something.</summary>
    /// <param name="away">The additional distance of the arrow from its target.</param>
    public void PlaceBeside(RectTransform about, HighlightOrientation arrow, float away)
    {
        var room = (RectTransform)m_note!.Transform.Parent!;
        var all = room.Rect;
        var back = arrow switch
        {
            HighlightOrientation.Above => Vector2.UnitY,
            HighlightOrientation.Below => -Vector2.UnitY,
            HighlightOrientation.PointLeft => Vector2.UnitX,
            _ => -Vector2.UnitX,
        };
        var (end, width) = EndOfArrow(about.In(room), all, back, ArrowRoom + away);
        if (m_clear.Enabled || arrow != m_arrow || width != m_width)
        {
            (m_clear.Enabled, m_arrow, m_width) = (false, arrow, width);
            // The arrow is on exactly this side in all languages.
            m_note.Transform.Pin = new(new(0.5f), new(0.5f), (Vector2.One - back) / 2, default, new(width, 0)) { KeepsSides = true };
            (m_shift, m_isApart, m_nextCheck, m_checks) = (default, false, 0, 0);
        }
        var places = new Places(all, end, back, m_note.Transform.Rect.Size, ArrowRoom + away - Gap.Wide);
        if (back.X != 0 && Clock.Now >= m_nextCheck) ChoosePlace(room, places);
        var place = m_isApart ? places.AtBottom : places.Shifted(m_shift);
        m_note.Transform.AnchoredPosition = place.Min - all.Centre + places.Size * places.Pivot;
    }

    /// <summary>Returns the point where the note meets the arrow, from the centre of the screen, and the width of the note.</summary>
    static (Vector2 End, float Width) EndOfArrow(Rect target, Rect all, Vector2 back, float length)
    {
        var end = target.Centre + back * (target.Size / 2 + new Vector2(length)) - all.Centre;
        // Beside a wide control the note is narrower, so that it doesn't cover the arrow. Above or below a control at the side of the
        // screen, it extends to that side, because the player and the horse are in the middle.
        float side = MathF.Sign(end.X), inner = MathF.Min(end.X * side - target.Width / 2, end.X * side - LeastBesideArrow);
        bool isAside = back.X == 0 && inner > 0;
        float taken = back.X != 0 ? end.X * back.X : isAside ? inner : 0;
        float width = Math.Clamp(MathF.Floor(all.Size.X / 2 - Gap.Margin - taken), NarrowestWidth, NarrowWidth);
        if (isAside) end.X = side * (inner + width / 2);
        return (end, width);
    }

    /// <summary>Chooses the place where the note covers as little as possible, as measured by <see cref="CoveredByNote"/>.</summary>
    void ChoosePlace(RectTransform room, in Places places)
    {
        // The note gets its size within the first frames; until then, it can still move to any height.
        bool isNew = m_checks++ < FirstChecks;
        float worthMoving = isNew ? 0 : WorthMoving;
        if (!isNew) m_nextCheck = Clock.Now + SecondsBetweenChecks;
        m_covered.Look(room);
        var (before, least) = (m_shift, float.MaxValue);
        // Not a lambda: it would allocate in each frame in which the note is placed.
        foreach (var shift in s_shifts)
        {
            float covered = m_covered.Count(room, places.Shifted(shift)) + MathF.Abs(shift.Y) * WorthShifting;
            if (shift == before) covered -= worthMoving;
            if (covered < least) (m_shift, least) = (shift, covered);
        }
        float much = m_isApart ? MuchOfHorse - worthMoving : MuchOfHorse;
        m_isApart = m_covered.ShareOnBodies(places.Shifted(m_shift)) > much && m_covered.Count(room, places.AtBottom) < least - much;
    }

    /// <summary>The places where a note beside an arrow can stand. All of them keep the whole note on the screen.</summary>
    /// <param name="End">The point where the note meets the arrow, from the centre of the screen.</param>
    /// <param name="Back">The direction from the target to the note.</param>
    /// <param name="Overlap">How far a note above or below the arrow extends towards the target.</param>
    readonly record struct Places(Rect All, Vector2 End, Vector2 Back, Vector2 Size, float Overlap)
    {
        public Vector2 Pivot => (Vector2.One - Back) / 2;

        public Rect AtBottom => new(All.Centre.X - Size.X / 2, All.Min.Y + 2 * Gap.Margin, Size.X, Size.Y);

        /// <param name="shift">One of <see cref="s_shifts"/>.</param>
        public Rect Shifted(Vector2 shift)
        {
            var edge = All.Size / 2 - new Vector2(Gap.Margin);
            var place = End + new Vector2(-Back.X * shift.X * Overlap, shift.Y * (Size.Y / 2 + HalfArrow));
            place = Vector2.Clamp(place, Size * Pivot - edge, edge - Size * (Vector2.One - Pivot));
            return new(All.Centre.X + place.X - Size.X * Pivot.X, All.Centre.Y + place.Y - Size.Y * Pivot.Y, Size.X, Size.Y);
        }
    }

    public void Show(LocalisedValue note, string signature = "", bool goesOn = false)
    {
        m_note!.Transform.Pin = s_place;
        m_clear.Enabled = true;
        m_clear.Begin();
        m_pause.IsOfRide = HxWindow.Focused is GameScreen;
        m_note.Active = !string.IsNullOrEmpty(note.Key);
        m_signature!.Active = signature != "";
        m_signature.Get<ASmartText>()!.Text = signature;
        m_next!.Active = m_pointers.TakesPointers = goesOn;
        if (!m_note.Active) return;
        m_text!.SetText(note);
        m_animator!.Play();
    }

    /// <summary>Shows several notes. The player can also page through them with keyboard and gamepad.</summary>
    public async Task ShowAll(IReadOnlyList<LocalisedValue> notes, CancellationToken stop)
    {
        try
        {
            foreach (var note in notes)
                if (!string.IsNullOrEmpty(note.Key)) await Read(note, stop);
            // A press too many must not open anything in the screen below.
            Focus.Rest();
        }
        finally { Show(default); }
    }

    /// <summary>Shows a note until the player continues. If a popup opens above the note's screen, the popup has the focus.</summary>
    async Task Read(LocalisedValue note, CancellationToken stop)
    {
        var window = HxWindow.Focused;
        IDisposable? keys = null;
        // Clears a skip that was meant for an earlier note.
        m_skipCurrentContextualNote = false;
        try
        {
            while (!m_skipCurrentContextualNote)
            {
                if (!window) window = HxWindow.Focused;
                bool isBefore = HxWindow.Focused == window;
                if (isBefore != (keys != null))
                {
                    keys?.Dispose();
                    Show(isBefore ? note : default, goesOn: true);
                    keys = isBefore ? Focus.Within(m_note!) : null;
                    // The popup couldn't take the focus while the note still had it, so it is set here.
                    Focus.Select(isBefore ? m_next : HxWindow.Focused is { } popup ? Ui.FirstChoice(popup.Owner) : null);
                }
                await Loop.NextFrame(stop);
            }
        }
        finally { keys?.Dispose(); }
    }

    public void Skip() => m_skipCurrentContextualNote = true;

    /// <summary>Hides the notes of a ride while a window such as the pause menu is open.</summary>
    sealed class HiddenByPause : Component
    {
        public CanvasGroup Group { get; } = new();
        public bool IsOfRide { get; set; }

        protected override void OnLateUpdate() => Group.Alpha = !IsOfRide || HxWindow.Focused is GameScreen ? 1 : 0;
    }

    Box Label()
    {
        var words = Ui.Text("", TextSize.Heading);
        var text = new LocaliseSmartText();
        words.Add(text);
        words.Add(m_text = new(text));
        return words;
    }
}
