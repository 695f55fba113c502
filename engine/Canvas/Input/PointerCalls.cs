namespace Engine;

/// <summary>Finds the objects that handle a pointer event, and calls their handlers.</summary>
static class PointerCalls
{
    /// <summary>The first object, from this one upwards, that has a handler of this kind.</summary>
    public static SceneObject? Find<T>(SceneObject? from) where T : class
    {
        if (!from) return null;
        for (var at = from.Transform; at != null; at = at.Parent)
            foreach (var part in at.Owner.Components)
                if (part is T && part.IsSwitchedOn) return at.Owner;
        return null;
    }

    /// <summary>Calls all handlers on the object, even if one of them fails.</summary>
    public static void Send<T>(SceneObject? target, PointerEvent e) where T : class, IPointerHandler
    {
        if (!target) return;
        var parts = target.Components;
        for (int i = 0; i < parts.Count; i++)
            if (parts[i] is T handler && parts[i].IsSwitchedOn)
                try { Call<T>.Make(handler, e); }
                catch (Exception error) { Journal.Write(Severity.Error, $"{target.Transform.Path}: {error}", parts[i]); }
    }

    static class Call<T>
    {
        public static readonly Action<T, PointerEvent> Make = (Action<T, PointerEvent>)Of(typeof(T));
    }

    static Delegate Of(Type kind) => kind.Name switch
    {
        nameof(IPointerEnter) => (IPointerEnter handler, PointerEvent e) => handler.OnPointerEnter(e),
        nameof(IPointerExit) => (IPointerExit handler, PointerEvent e) => handler.OnPointerExit(e),
        nameof(IPointerDown) => (IPointerDown handler, PointerEvent e) => handler.OnPointerDown(e),
        nameof(IPointerUp) => (IPointerUp handler, PointerEvent e) => handler.OnPointerUp(e),
        nameof(IPointerClick) => (IPointerClick handler, PointerEvent e) => handler.OnPointerClick(e),
        nameof(IDragPrepare) => (IDragPrepare handler, PointerEvent e) => handler.OnDragPrepare(e),
        nameof(IDragBegin) => (IDragBegin handler, PointerEvent e) => handler.OnDragBegin(e),
        nameof(IDrag) => (IDrag handler, PointerEvent e) => handler.OnDrag(e),
        nameof(IDragEnd) => (IDragEnd handler, PointerEvent e) => handler.OnDragEnd(e),
        nameof(IScroll) => (IScroll handler, PointerEvent e) => handler.OnScroll(e),
        _ => throw new ArgumentException($"{kind.Name} isn't a pointer handler."),
    };
}
