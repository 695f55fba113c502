namespace Engine;

/// <summary>Finds the control that an arrow key leads to.</summary>
static class Neighbours
{
    public static Selectable? Find(SceneObject from, Side to)
    {
        if (from.Get<Selectable>() is { } own && Chosen(own, to) is { IsUsable: true } chosen) return chosen;
        if (from.Transform is not RectTransform at) return null;
        // The selection only leaves a list when the list has no further control in that direction.
        for (var list = ListAbove(at); list != null; list = ListAbove(list.Transform.Parent))
        {
            if (Find(at, to, list) is { } inside) return inside;
            if (list.Beside is { } area && IsOnSide(area, list, to) && Nearest(at.OnScreen, area) is { } beside) return beside;
        }
        var nearest = Find(at, to, null);
        if (Focus.Home is not { } home || nearest == null) return nearest;
        // The selection stays within Focus.Home or, along a row, outside it as long as possible. But a control straight ahead is never
        // skipped for a farther one.
        bool isInside = at.IsWithin(home.Transform);
        if (!isInside && to is (Side.Top or Side.Bottom)) return nearest;
        var place = at.OnScreen;
        var alike = Find(at, to, null, other => other.Transform.IsWithin(home.Transform) == isInside
            && (isInside || IsStraight(place, other.Transform.OnScreen, to)));
        return alike == null || IsStraightBefore(place, nearest.Transform.OnScreen, alike.Transform.OnScreen, to) ? nearest : alike;
    }

    /// <summary>Whether the two lie in the same row, or in the same column for up and down.</summary>
    static bool IsStraight(Rect from, Rect other, Side to)
    {
        int across = to is Side.Left or Side.Right ? 1 : 0;
        return other.Min[across] < from.Max[across] && other.Max[across] > from.Min[across];
    }

    static bool IsStraightBefore(Rect from, Rect near, Rect far, Side to)
    {
        int along = to is Side.Left or Side.Right ? 0 : 1;
        float way = to is Side.Right or Side.Top ? 1 : -1;
        return IsStraight(from, near, to) && (far.Centre[along] - near.Centre[along]) * way > -near.Size[along] / 2;
    }

    static bool IsOnSide(SceneObject area, ScrollView list, Side to)
    {
        if (area.Transform is not RectTransform { OnScreen: var there }) return false;
        var here = list.Transform.OnScreen;
        return to == Side.Left && there.Centre.X < here.Min.X || to == Side.Right && there.Centre.X > here.Max.X;
    }

    /// <param name="within">Null to search the whole screen.</param>
    /// <param name="isChosen">Whether the player has pressed an arrow key; otherwise controls with NeedsChoice are left out.</param>
    public static Selectable? Nearest(Rect place, SceneObject? within, bool isChosen = true)
    {
        Selectable? best = null;
        float least = float.MaxValue;
        foreach (var other in Selectable.All)
        {
            if (!Counts(other) || other.NeedsChoice && !isChosen || within != null && !other.Transform.IsWithin(within.Transform)) continue;
            float distance = (other.Transform.OnScreen.Centre - place.Centre).LengthSquared();
            if (distance < least) (best, least) = (other, distance);
        }
        return best;
    }

    static Selectable? Find(RectTransform from, Side to, ScrollView? within, Predicate<Selectable>? condition = null)
    {
        var place = from.OnScreen;
        // The list may still be scrolling towards the selected control, so its place is limited to the visible part.
        for (var list = ListAbove(from); list != within && list != null; list = ListAbove(list.Transform.Parent))
            place = ClampInto(place, (list.View ?? list.Transform).OnScreen);
        Selectable? best = null;
        float least = float.MaxValue;
        foreach (var other in Selectable.All)
        {
            if (other.Transform == from || !Counts(other) || !IsSeen(other, within, out var seen)) continue;
            if (condition?.Invoke(other) == false) continue;
            float cost = Cost(place, seen, to);
            if (cost < least) (best, least) = (other, cost);
        }
        return best;
    }

    /// <summary>Controls that are scrolled out of view can't be reached, except in the list itself, which scrolls to them.</summary>
    static bool IsSeen(Selectable control, ScrollView? within, out Rect seen)
    {
        seen = control.Transform.OnScreen;
        var list = ListAbove(control.Transform);
        for (; list != null && list != within; list = ListAbove(list.Transform.Parent))
        {
            seen = seen.Common((list.View ?? list.Transform).OnScreen);
            if (seen.Width <= 0 || seen.Height <= 0) return false;
        }
        return list == within;
    }

    static Rect ClampInto(Rect place, Rect view) =>
        Rect.Between(Vector2.Clamp(place.Min, view.Min, view.Max), Vector2.Clamp(place.Max, view.Min, view.Max));

    public static bool Counts(Selectable control) => control.IsUsable && !control.ForPointersOnly && Focus.IsWithin(control.Owner);

    static ScrollView? ListAbove(Transform? at) => at?.Owner.GetAbove<ScrollView>();

    /// <summary>The control this many steps further on the same canvas; after the last one comes the first.</summary>
    public static Selectable? InOrder(SceneObject from, int by)
    {
        var all = new List<Selectable>();
        var root = from.Transform;
        while (root.Parent != null) root = root.Parent;
        root.Owner.GetAllBelow(all, inactive: false);
        all.RemoveAll(control => !Counts(control));
        int place = all.FindIndex(control => control.Owner == from);
        return all.Count == 0 ? null : all[(place + by + all.Count) % all.Count];
    }

    /// <summary>The first control of the topmost canvas that has any.</summary>
    /// <param name="isChosen">As for Nearest.</param>
    public static Selectable? First(bool isChosen)
    {
        bool isAny = false;
        foreach (var control in Selectable.All) isAny |= Counts(control);
        if (!isAny) return null;
        var canvases = Canvases.InOrder;
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (First(canvases[i].Transform, isChosen) is { } first) return first;
        return null;
    }

    public static Selectable? First(Transform at, bool isChosen)
    {
        if (!at.Owner.IsActive) return null;
        if (at.Owner.Get<Selectable>() is { } own && Counts(own) && (isChosen || !own.NeedsChoice)) return own;
        for (int i = 0; i < at.Count; i++)
            if (First(at[i], isChosen) is { } first) return first;
        return null;
    }

    static Selectable? Chosen(Selectable from, Side to) => to switch
    {
        Side.Top => from.Up,
        Side.Bottom => from.Down,
        _ => to == Side.Left != IsMirrored(from.Transform) ? from.Left : from.Right,
    };

    static bool IsMirrored(RectTransform at) => at.BeginsAtRight && at.Parent?.Owner.Get<LayoutGroup>() is not { KeepsSides: true };

    /// <summary>How badly a control matches a direction: the gap in that direction plus three times the gap across it.</summary>
    static float Cost(Rect from, Rect other, Side to)
    {
        bool wide = to is Side.Left or Side.Right;
        int along = wide ? 0 : 1, across = wide ? 1 : 0;
        float way = to is Side.Right or Side.Top ? 1 : -1;
        float step = (other.Centre[along] - from.Centre[along]) * way;
        float gap = step - (other.Size[along] + from.Size[along]) / 2;
        // The rectangles may overlap a little, if the middle of the other one lies beyond the edge of this one.
        if (step <= 0 || gap < -Math.Min(other.Size[along], from.Size[along]) / 2) return float.MaxValue;
        float beside = Math.Abs(other.Centre[across] - from.Centre[across]);
        // A control that overlaps by less than a quarter counts as lying aside; otherwise it would win over one straight ahead.
        float shared = Math.Min(other.Size[across], from.Size[across]) / 4;
        float aside = Math.Max(beside - (other.Size[across] + from.Size[across]) / 2 + shared, 0);
        // A press on left never leads to something far above: the other arrows do that.
        if (wide && aside > Math.Max(gap, 0) + Math.Min(from.Height, other.Height)) return float.MaxValue;
        return Math.Max(gap, 0) + aside * 3 + beside * 0.01f;
    }
}
