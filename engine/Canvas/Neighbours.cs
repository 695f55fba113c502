namespace Engine;

/// <summary>Finds the control that a player means by a direction.</summary>
static class Neighbours
{
    public static Selectable? Find(SceneObject from, Side to)
    {
        if (from.Get<Selectable>() is { } own && Chosen(own, to) is { IsUsable: true } chosen) return chosen;
        if (from.Transform is not RectTransform at) return null;
        // A list is walked to its end before the selection leaves it.
        for (var list = ListAbove(at); list != null; list = ListAbove(list.Transform.Parent))
            if (Find(at, to, list) is { } inside) return inside;
        // What stands around the screen comes last.
        return (Focus.Home is { } home ? Find(at, to, null, home) : null) ?? Find(at, to, null);
    }

    /// <param name="within">Null for the whole screen.</param>
    public static Selectable? Nearest(Rect place, SceneObject? within)
    {
        Selectable? best = null;
        float least = float.MaxValue;
        foreach (var other in Selectable.All)
        {
            if (!Counts(other) || within != null && !other.Transform.IsWithin(within.Transform)) continue;
            float distance = (other.Transform.OnScreen.Centre - place.Centre).LengthSquared();
            if (distance < least) (best, least) = (other, distance);
        }
        return best;
    }

    static Selectable? Find(RectTransform from, Side to, ScrollView? within, SceneObject? below = null)
    {
        var place = from.OnScreen;
        // A list may still be on its way to show where the selection is.
        for (var list = ListAbove(from); list != within && list != null; list = ListAbove(list.Transform.Parent))
            place = Into(place, (list.View ?? list.Transform).OnScreen);
        Selectable? best = null;
        float least = float.MaxValue;
        foreach (var other in Selectable.All)
        {
            if (other.Transform == from || !Counts(other) || !IsSeen(other, within, out var seen)) continue;
            if (below != null && !other.Transform.IsWithin(below.Transform)) continue;
            float cost = Cost(place, seen, to);
            if (cost < least) (best, least) = (other, cost);
        }
        return best;
    }

    /// <summary>What other lists hide can't be meant; of the list itself all counts, for it scrolls.</summary>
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

    static Rect Into(Rect place, Rect view) =>
        Rect.Between(Vector2.Clamp(place.Min, view.Min, view.Max), Vector2.Clamp(place.Max, view.Min, view.Max));

    public static bool Counts(Selectable control) => control.IsUsable && !control.ForPointersOnly && Focus.IsWithin(control.Owner);

    static ScrollView? ListAbove(Transform? at) => at?.Owner.GetAbove<ScrollView>();

    /// <summary>The control so many steps further on the same canvas, and round from its end to its beginning.</summary>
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

    /// <summary>The first in the order of the topmost canvas that has any.</summary>
    public static Selectable? First()
    {
        bool isAny = false;
        foreach (var control in Selectable.All) isAny |= Counts(control);
        if (!isAny) return null;
        var canvases = Canvases.InOrder;
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (First(canvases[i].Transform) is { } first) return first;
        return null;
    }

    public static Selectable? First(Transform at)
    {
        if (!at.Owner.IsActive) return null;
        if (at.Owner.Get<Selectable>() is { } own && Counts(own)) return own;
        for (int i = 0; i < at.Count; i++)
            if (First(at[i]) is { } first) return first;
        return null;
    }

    static Selectable? Chosen(Selectable from, Side to) => to switch
    {
        Side.Left => from.Left,
        Side.Right => from.Right,
        Side.Top => from.Up,
        _ => from.Down,
    };

    /// <summary>The gap along the way, and threefold the gap across it; what does not lie that way is out of the question.</summary>
    static float Cost(Rect from, Rect other, Side to)
    {
        bool wide = to is Side.Left or Side.Right;
        int along = wide ? 0 : 1, across = wide ? 1 : 0;
        float way = to is Side.Right or Side.Top ? 1 : -1;
        float step = (other.Centre[along] - from.Centre[along]) * way;
        float gap = step - (other.Size[along] + from.Size[along]) / 2;
        // Boxes may overlap a little, as long as the other's middle lies beyond this one's edge.
        if (step <= 0 || gap < -Math.Min(other.Size[along], from.Size[along]) / 2) return float.MaxValue;
        float beside = Math.Abs(other.Centre[across] - from.Centre[across]);
        // What only shares a corner with it lies aside: otherwise it hides what lies straight ahead.
        float shared = Math.Min(other.Size[across], from.Size[across]) / 4;
        float aside = Math.Max(beside - (other.Size[across] + from.Size[across]) / 2 + shared, 0);
        // A press on left never leads to something far above: the other arrows do that.
        if (wide && aside > Math.Max(gap, 0) + from.Height) return float.MaxValue;
        return Math.Max(gap, 0) + aside * 3 + beside * 0.01f;
    }
}
