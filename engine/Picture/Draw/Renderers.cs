namespace Engine;

/// <summary>All renderers that are switched on.</summary>
static class Renderers
{
    static readonly List<Renderer> s_all = [];

    public static IReadOnlyList<Renderer> All => s_all;

    public static void Clear() => s_all.Clear();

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

    /// <summary>Asks everything that the view sees for its draws.</summary>
    public static void Collect(DrawBatches into, View view, uint layers)
    {
        into.Begin(view);
        for (int i = 0; i < s_all.Count; i++)
        {
            var renderer = s_all[i];
            if ((layers >> renderer.Owner.Layer & 1) == 0 || view.IsShadow && !renderer.CastsShadow || !view.Sees(renderer.Bounds)) continue;
            float fade = renderer.Detail?.FadeOf(renderer, view) ?? 1;
            if (fade == 0) continue;
            if (!view.IsShadow) renderer.MarkSeen();
            try { renderer.CollectInto(new(into, renderer, fade)); }
            catch (Exception error) { Journal.Write(Severity.Error, $"{renderer.Transform.Path}: {error}", renderer); }
        }
    }
}
