namespace Engine;

/// <summary>
/// Keeps controls so far apart that a finger can tell them from each other. While the player uses a touch screen, it widens the spacing of
/// the row, column, grid or list to which two small controls belong. With other devices, all spacings are as the screen sets them.
/// </summary>
public static class FingerRoom
{
    /// <summary>The width of a fingertip (9 mm) as a share of the height of the smallest supported screen.</summary>
    const float Share = 1 / 12f;
    /// <summary>How often the spacings are corrected in one frame. Rows in columns need more than one step.</summary>
    const int MostSteps = 4;
    /// <summary>Units by which a distance may be too short because of rounding.</summary>
    const float Tolerance = 0.5f;

    static readonly List<Place> s_controls = [];
    static readonly Dictionary<IFingerSpacing, Vector2> s_missing = [];
    static bool s_isDue, s_isNew;

    /// <summary>Whether the wider spacings are in use.</summary>
    public static bool IsOn { get; private set; }
    /// <summary>The width of a fingertip in pixels.</summary>
    public static float Fingertip => Display.Size.Y * Share;

    /// <summary>How far apart a finger hits two controls on the screen, in pixels.</summary>
    public static float Between(Selectable one, Selectable other)
    {
        var root = one.Transform.Canvas!.Root;
        return Away(one.Transform, other.Transform, Common(one.Transform, other.Transform) ?? root.Transform).Length() * root.Scale;
    }

    /// <summary>Called after each layout. Returns true if it has changed a spacing, so that another layout is needed.</summary>
    internal static bool Update(bool wasLaidOut, int step)
    {
        s_isDue |= wasLaidOut;
        // No button may move away from the finger that presses it.
        if (Fingers.Pressed > 0) return false;
        if (IsOn != (Input.LastDevice == DeviceKind.Touch))
        {
            IsOn = s_isNew = !IsOn;
            Canvases.MarkAll();
            return s_isDue = true;
        }
        if (!IsOn || !s_isDue || step >= MostSteps) return false;
        s_isDue = false;
        if (Widen()) return true;
        // The control that the player has just pressed may have moved out of the visible part of its list.
        if (s_isNew && Focus.Selected?.Transform is RectTransform pressed) Focus.Show(pressed);
        return s_isNew = false;
    }

    internal static void Reset() => IsOn = s_isDue = s_isNew = false;

    static bool Widen()
    {
        Collect();
        s_missing.Clear();
        for (int i = 0; i < s_controls.Count; i++)
            for (int n = 0; n < i; n++)
                if (IsNear(s_controls[i], s_controls[n])) Compare(s_controls[i].Control, s_controls[n].Control);
        bool hasChanged = false;
        foreach (var (group, missing) in s_missing)
            if (group.Fingers.Change(missing))
            {
                // The whole screen, because a popup may be as high as the list in it.
                Layout.Mark(((CanvasPart)group).Transform.Canvas!.Root.Transform);
                hasChanged = true;
            }
        s_missing.Clear();
        s_controls.Clear();
        return hasChanged;
    }

    static void Collect()
    {
        foreach (var control in Selectable.All)
            // Lists can be scrolled without their bars.
            if (control is not Slider { ForPointersOnly: true } && control.IsOn && control.Transform.Canvas?.Root.Kind == CanvasKind.Screen)
            {
                var (now, list) = (control.Transform.OnScreen, control.Owner.GetAbove<ScrollView>());
                var reach = now;
                if (list != null)
                {
                    var view = (list.View ?? list.Transform).OnScreen;
                    if (list.Horizontal) reach = new(view.X, reach.Y, view.Width, reach.Height);
                    if (list.Vertical) reach = new(reach.X, view.Y, reach.Width, view.Height);
                }
                s_controls.Add(new(control.Transform, now, list, reach));
            }
    }

    static bool IsNear(in Place one, in Place other)
    {
        bool isSameList = one.List == other.List;
        Rect a = isSameList ? one.Now : one.Reach, b = isSameList ? other.Now : other.Reach;
        var gap = Vector2.Abs(a.Centre - b.Centre) - (a.Size + b.Size) / 2;
        return gap.X < Fingertip && gap.Y < Fingertip;
    }

    /// <summary>Notes by how much the spacing between the two is too narrow. A negative value means that it is wider than needed.</summary>
    static void Compare(RectTransform one, RectTransform two)
    {
        if (Common(one, two) is not { } common || common == one || common == two || GroupOf(common) is not { } group) return;
        float tip = Fingertip / common.Canvas!.Scale;
        var away = Vector2.Abs(Away(one, two, common));
        if (Gaps(common, one, two) is not (> 0 and var gaps)) return;
        int along = RectTransform.Number(group.Along ?? (away.X > away.Y ? Axis.Width : Axis.Height));
        var missing = new Vector2(float.MinValue);
        missing[along] = (MathF.Sqrt(MathF.Max(tip * tip - away[1 - along] * away[1 - along], 0)) - away[along]) / gaps;
        s_missing[group] = s_missing.TryGetValue(group, out var other) ? Vector2.Max(missing, other) : missing;
    }

    /// <summary>The nearest object that contains both.</summary>
    static RectTransform? Common(RectTransform one, RectTransform other)
    {
        Transform? at = one;
        while (at != null && !other.IsWithin(at)) at = at.Parent;
        return at as RectTransform;
    }

    static IFingerSpacing? GroupOf(RectTransform common)
    {
        if (Spacing(common.Owner) is { } own) return own;
        // A component beside the scroll view places the cells of a list.
        return common.Owner.GetAbove<ScrollView>() is { } list && list.Content == common ? Spacing(list.Owner) : null;
    }

    static IFingerSpacing? Spacing(SceneObject thing)
    {
        foreach (var part in thing.Components)
            if (part is IFingerSpacing group && part.IsSwitchedOn) return group;
        return null;
    }

    /// <summary>How many gaps of the group lie between the two; 0 if it doesn't place both.</summary>
    static int Gaps(RectTransform common, RectTransform one, RectTransform other)
    {
        int ends = 0, gaps = 0;
        for (int i = 0; i < common.Count && ends < 2; i++)
        {
            if (common[i] is not RectTransform { Owner.Active: true } child || LayoutGroup.IsLeftOut(child)) continue;
            if (ends == 1) gaps++;
            if (one.IsWithin(child) || other.IsWithin(child)) ends++;
        }
        return ends == 2 ? gaps : 0;
    }

    /// <summary>The way between the points where a finger presses the two if it aims at the sides that face each other.</summary>
    static Vector2 Away(RectTransform one, RectTransform other, RectTransform common)
    {
        float tip = Fingertip / common.Canvas!.Scale;
        Rect from = one.In(common), to = other.In(common);
        (from, to) = (AtEdge(one, from, to.Centre, common), AtEdge(other, to, from.Centre, common));
        return Pressed(to, from.Centre, tip) - Pressed(from, to.Centre, tip);
    }

    /// <summary>
    /// Where a finger presses the control as near as possible to a point, but with its whole tip. Small controls are pressed in the middle.
    /// </summary>
    static Vector2 Pressed(Rect control, Vector2 point, float tip)
    {
        var room = Vector2.Max(control.Size - new Vector2(tip), Vector2.Zero) / 2;
        return Vector2.Clamp(point, control.Centre - room, control.Centre + room);
    }

    /// <summary>The next list, unless it also contains the other control.</summary>
    static ScrollView? ListAbove(Transform? at, RectTransform common) =>
        at?.Owner.GetAbove<ScrollView>() is { } list && !common.IsWithin(list.Transform) ? list : null;

    /// <summary>The player can scroll a control in a list to the edge of the list, so it counts as being there.</summary>
    static Rect AtEdge(RectTransform control, Rect place, Vector2 other, RectTransform common)
    {
        for (var list = ListAbove(control, common); list != null; list = ListAbove(list.Transform.Parent, common))
        {
            Rect view = (list.View ?? list.Transform).In(common), content = list.Content.In(common);
            var min = place.Min;
            for (int i = 0; i < 2; i++)
                if (content.Size[i] <= view.Size[i] + Tolerance) continue;
                else if (other[i] < view.Min[i]) min[i] = view.Min[i];
                else if (other[i] > view.Max[i]) min[i] = view.Max[i] - place.Size[i];
            place = new(min.X, min.Y, place.Width, place.Height);
        }
        return place;
    }

    /// <summary>A control with its place on the screen, its list if it is in one, and the area in which it can be scrolled.</summary>
    readonly record struct Place(RectTransform Control, Rect Now, ScrollView? List, Rect Reach);
}

/// <summary>A component that places its children at distances that FingerRoom can widen.</summary>
public interface IFingerSpacing
{
    ref FingerSpacing Fingers { get; }
    /// <summary>The axis along which it places its children; null for both.</summary>
    Axis? Along => null;
}

/// <summary>What FingerRoom adds to the spacing of one component.</summary>
public struct FingerSpacing
{
    const float Tolerance = 0.5f;
    /// <summary>One addition may hardly help because a list has only now become long enough to scroll.</summary>
    const int MostInVain = 2;

    Vector2 m_added;
    float m_missing;
    int m_inVain;

    /// <summary>Zero unless the player uses a touch screen.</summary>
    public readonly Vector2 Now => FingerRoom.IsOn ? m_added : Vector2.Zero;

    /// <summary>
    /// Adds what is missing, or takes back what is no longer needed. If additions hardly help because the contents have no room to move
    /// apart, all of it is taken back. Returns whether anything has changed.
    /// </summary>
    internal bool Change(Vector2 missing)
    {
        var before = m_added;
        float most = Math.Max(missing.X, missing.Y);
        if (most <= Tolerance) m_inVain = 0;
        else if (m_missing > Tolerance && most > m_missing / 2) m_inVain++;
        m_missing = most;
        for (int i = 0; i < 2; i++)
            if (m_inVain >= MostInVain) m_added[i] = 0;
            else if (missing[i] > float.MinValue && Math.Abs(missing[i]) > Tolerance) m_added[i] = Math.Max(m_added[i] + missing[i], 0);
        return m_added != before;
    }
}
