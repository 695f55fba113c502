using Quorvik.TreeFlowManager;

/// <summary>
/// Moves a note to where it covers no buttons and lists of the screen: at the bottom if that is free, and during a ride beside the horse.
/// </summary>
sealed class ClearOfButtons(float home) : Component
{
    /// <summary>Seconds between two checks, as the screen below can change.</summary>
    const float Again = 0.3f;
    const float Quickness = 14;
    const int Rows = 6;

    static readonly float[] s_sides = [0, -1, 1], s_sidesOnRide = [1, -1, 0];

    readonly List<Selectable> m_buttons = [];
    readonly List<ScrollView> m_lists = [];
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
            m_wait = Again;
            m_place = Find();
        }
        Note.AnchoredPosition = Vector2.Lerp(Note.AnchoredPosition, m_place, m_begins ? 1 : MathF.Min(1, Quickness * Clock.RealDelta));
        m_begins = false;
    }

    /// <summary>Returns the first position that covers the fewest buttons.</summary>
    Vector2 Find()
    {
        var room = (RectTransform)Transform.Parent!;
        var size = Note.Rect.Size;
        float aside = (room.Rect.Width - size.X) / 2 - Gap.Margin;
        m_buttons.Clear();
        m_lists.Clear();
        HxWindow.ActiveWindow?.Owner.GetAllBelow(m_buttons, inactive: false);
        HxWindow.ActiveWindow?.Owner.GetAllBelow(m_lists, inactive: false);
        float[] sides = HxWindow.ActiveWindow is GameScreen ? s_sidesOnRide : s_sides;
        var (best, fewest) = (new Vector2(0, home), int.MaxValue);
        for (int row = 0; row < Rows; row++)
            foreach (float side in sides)
            {
                var place = new Vector2(side * aside, home + row * (size.Y + Gap.Tight));
                int hidden = CountBelow(room, new(room.Rect.Centre.X + place.X - size.X / 2, room.Rect.Min.Y + place.Y, size.X, size.Y));
                if (hidden < fewest) (best, fewest) = (place, hidden);
            }
        return best;
    }

    int CountBelow(RectTransform room, Rect note)
    {
        int count = 0;
        foreach (var button in m_buttons)
            if (button.IsUsable && ((RectTransform)button.Transform).In(room).Overlaps(note)) count++;
        foreach (var list in m_lists)
            if (((RectTransform)list.Transform).In(room).Overlaps(note)) count++;
        return count;
    }
}
