namespace Engine;

/// <summary>Finds the objects under a point of the screen.</summary>
static class Hits
{
    static readonly List<SceneObject> s_found = [];

    public static SceneObject? Top(Vector2 screen)
    {
        s_found.Clear();
        Search(screen, s_found, onlyOne: true);
        return s_found.Count > 0 ? s_found[0] : null;
    }

    /// <summary>The object that a finger means. A control smaller than a fingertip can also be hit slightly beside its edge.</summary>
    public static SceneObject? UnderFinger(Vector2 screen)
    {
        var direct = Top(screen);
        float tip = FingerRoom.Fingertip;
        if (PointerCalls.Find<Selectable>(direct) is { } hit && IsSmall(hit.Get<Selectable>()!, tip)) return direct;
        var (meant, least) = (direct, tip * tip);
        for (int i = 0; i < Selectable.All.Count; i++)
        {
            var control = Selectable.All[i];
            if (!control.IsUsable || !IsSmall(control, tip)) continue;
            var place = control.Transform.OnScreen;
            var away = Vector2.Abs(screen - place.Centre) - Vector2.Max(place.Size, new(tip)) / 2;
            if (away.X > 0 || away.Y > 0) continue;
            var nearest = Vector2.Clamp(screen, place.Min + Vector2.One, place.Max - Vector2.One);
            float distance = (nearest - screen).LengthSquared();
            // The control may be covered by something else or scrolled out of view.
            if (distance >= least || Top(nearest) is not { } there || !there.Transform.IsWithin(control.Transform)) continue;
            (meant, least) = (there, distance);
        }
        return meant;
    }

    static bool IsSmall(Selectable control, float tip)
    {
        var size = control.Transform.OnScreen.Size;
        return size.X < tip || size.Y < tip;
    }

    public static void All(Vector2 screen, List<SceneObject> into)
    {
        into.Clear();
        Search(screen, into, onlyOne: false);
    }

    static void Search(Vector2 screen, List<SceneObject> into, bool onlyOne)
    {
        var canvases = Canvases.InOrder;
        for (int i = canvases.Count - 1; i >= 0; i--)
        {
            if (!canvases[i].DrawsAlone || !canvases[i].Transform.FromScreen(screen, out var point)) continue;
            var items = canvases[i].Content.Items;
            for (int n = items.Count - 1; n >= 0; n--)
            {
                if (!IsHit(items[n], screen, point)) continue;
                into.Add(items[n].At.Owner);
                if (onlyOne) return;
            }
        }
    }

    static bool IsHit(in CanvasItem item, Vector2 screen, Vector2 onCanvas) =>
        item.Graphic is { TakesPointers: true, IsOn: true } graphic && item.Look.TakesPointers
        && (item.Look.Clip is not { } clip || !graphic.Maskable || clip.Area.Contains(onCanvas))
        && item.At.Contains(screen) && CanBeHit(graphic, screen);

    /// <summary>Whether the stencil masks above and the pointer filters on the object let the pointer hit it.</summary>
    static bool CanBeHit(Graphic graphic, Vector2 screen)
    {
        foreach (var part in graphic.Owner.Components)
            if (part is IPointerFilter filter && part.IsSwitchedOn && !filter.Takes(screen)) return false;
        for (var at = graphic.Transform.Parent; graphic.Maskable && at is RectTransform box; at = at.Parent)
            if (Masks.Clips(box) && !box.Contains(screen)) return false;
        return true;
    }
}
