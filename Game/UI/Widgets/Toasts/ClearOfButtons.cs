/// <summary>
/// Moves a note to where it covers no buttons and lists of the screen and no horse: at the bottom if that is free, and during a ride beside
/// the horse.
/// </summary>
sealed class ClearOfButtons(float home) : Component
{
    /// <summary>Seconds between two checks, as the screen below can change.</summary>
    const float SecondsBetweenChecks = 0.3f;
    const float Quickness = 14;
    /// <summary>How many steps up are as high as the note.</summary>
    const int Steps = 4;
    /// <summary>How much less another place has to cover before a note moves there; the horse is never quite still.</summary>
    const float WorthMoving = 0.15f;

    static readonly float[] s_sides = [0, -1, 1], s_sidesOnRide = [1, -1, 0];

    readonly CoveredByNote m_covered = new();
    Vector2 m_place;
    float m_wait;
    bool m_begins;

    RectTransform Note => (RectTransform)Transform;

    /// <summary>Lets the note appear at its place instead of moving there.</summary>
    public void Begin() => (m_wait, m_begins) = (0, true);

    protected override void OnEnable() => m_wait = 0;

    protected override void OnLateUpdate()
    {
        m_wait -= Clock.RealDelta;
        if (m_wait <= 0)
        {
            m_wait = SecondsBetweenChecks;
            m_place = Find();
        }
        Note.AnchoredPosition = Vector2.Lerp(Note.AnchoredPosition, m_place, m_begins ? 1 : MathF.Min(1, Quickness * Clock.RealDelta));
        m_begins = false;
    }

    /// <summary>Returns the first position that covers the least.</summary>
    Vector2 Find()
    {
        var room = (RectTransform)Transform.Parent!;
        var size = Note.Rect.Size;
        float aside = (room.Rect.Width - size.X) / 2 - Gap.Margin;
        m_covered.Look(room);
        float[] sides = HxWindow.ActiveWindow is GameScreen ? s_sidesOnRide : s_sides;
        var (best, least) = (new Vector2(0, home), float.MaxValue);
        float step = (size.Y + Gap.Tight) / Steps;
        for (float up = home; up + size.Y < room.Rect.Height - home; up += step)
            foreach (float side in sides)
            {
                // At the sides, a note can be lower than in the middle, and so stays below the horse's hooves.
                var place = new Vector2(side * aside, up - MathF.Abs(side) * Gap.Margin);
                float covered = m_covered.Count(room,
                    new(room.Rect.Centre.X + place.X - size.X / 2, room.Rect.Min.Y + place.Y, size.X, size.Y));
                if (!m_begins && place == m_place) covered -= WorthMoving;
                if (covered < least) (best, least) = (place, covered);
            }
        return best;
    }
}
