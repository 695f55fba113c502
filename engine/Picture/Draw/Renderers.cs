namespace Engine;

/// <summary>All renderers that are switched on.</summary>
static class Renderers
{
    const int MostChanges = 200;

    static readonly List<Renderer> s_all = [];
    static List<Bounds> s_changes = [], s_taken = [];

    public static void Clear()
    {
        s_all.Clear();
        s_changes.Clear();
    }

    public static void Add(Renderer renderer)
    {
        if (renderer.Place >= 0) return;
        renderer.Place = s_all.Count;
        s_all.Add(renderer);
    }

    public static void Remove(Renderer renderer)
    {
        int place = renderer.Place;
        if (place < 0 || place >= s_all.Count || s_all[place] != renderer) return;
        s_all[place] = s_all[^1];
        s_all[place].Place = place;
        s_all.RemoveAt(s_all.Count - 1);
        renderer.Place = -1;
    }

    /// <summary>Collects the draws of all renderers in view.</summary>
    public static void Collect(DrawBatches into, View view, uint layers)
    {
        into.Begin(view);
        foreach (var renderer in s_all)
            if ((layers >> renderer.Owner.Layer & 1) != 0 && view.Sees(renderer.Bounds)) Collect(into, view, renderer);
    }

    /// <summary>The same for the shadows of objects that stand still.</summary>
    public static void CollectStill(DrawBatches into, View view, uint layers)
    {
        into.Begin(view);
        foreach (var renderer in s_all)
            if (Casts(renderer, layers) && renderer.StandsStill && view.Sees(renderer.Bounds)) Collect(into, view, renderer);
    }

    /// <summary>The same for moving objects, except those whose shadow is only looked up in a smaller map.</summary>
    public static void CollectMoving(DrawBatches into, View view, uint layers, ReadOnlySpan<SunMapView> smaller)
    {
        into.Begin(view);
        foreach (var renderer in s_all)
        {
            if (!Casts(renderer, layers) || renderer.StandsStill || !view.Sees(renderer.Bounds)) continue;
            bool isInSmaller = false;
            foreach (var map in smaller) isInSmaller |= map.Contains(renderer.Bounds);
            if (!isInSmaller) Collect(into, view, renderer);
        }
    }

    static bool Casts(Renderer renderer, uint layers) => renderer.CastsShadow && (layers >> renderer.Owner.Layer & 1) != 0;

    /// <summary>Called when an object that stood still was added, removed or changed, or begins to move.</summary>
    public static void Changed(in Bounds where)
    {
        if (s_changes.Count < MostChanges) s_changes.Add(where);
    }

    public static bool HaveChanged(View within)
    {
        // That many changes at once mean a new scene.
        if (s_taken.Count == MostChanges) return true;
        foreach (var bounds in s_taken) if (within.Sees(bounds)) return true;
        return false;
    }

    /// <summary>From now on HaveChanged reports the changes since the last call; new ones are collected for the next.</summary>
    public static void TakeChanges()
    {
        (s_taken, s_changes) = (s_changes, s_taken);
        s_changes.Clear();
    }

    static void Collect(DrawBatches into, View view, Renderer renderer)
    {
        if (renderer.IsOnlyShadow && !view.IsShadow) return;
        float fade = renderer.Detail?.FadeOf(renderer, view) ?? 1;
        if (fade == 0) return;
        if (!view.IsShadow) renderer.MarkSeen();
        try { renderer.CollectInto(new(into, renderer, fade)); }
        catch (Exception error) { Journal.Write(Severity.Error, $"{renderer.Transform.Path}: {error}", renderer); }
    }
}
