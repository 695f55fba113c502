namespace Engine;

/// <summary>Everything that one canvas draws, in order; kept until something on the canvas changes.</summary>
sealed class CanvasContent(Canvas canvas) : IScreenDraw
{
    readonly List<(RectTransform At, int Version)> m_moving = [];
    Matrix4x4 m_toCanvas;
    bool m_isMarked = true;

    public long Order => canvas.Rank;
    /// <summary>Graphics and the shapes of masks, lowest first.</summary>
    public List<CanvasItem> Items { get; } = [];
    public CanvasBatches Batches { get; } = new();

    public void Mark() => m_isMarked = true;

    /// <summary>Rebuilds the contents if something changed; returns whether it did.</summary>
    public bool Refresh()
    {
        if (!m_isMarked && !HasMoved()) return false;
        m_isMarked = false;
        Items.Clear();
        m_moving.Clear();
        m_toCanvas = canvas.Transform.ToLocal;
        Walk(canvas.Transform, Around());
        Batches.Build(Items, m_toCanvas, inWorld: canvas.Root.Kind == CanvasKind.World);
        return true;
    }

    public void Draw(Painter painter)
    {
        if (canvas.Layer < Canvas.LowestShown) return;
        foreach (var feature in canvas.Before)
        {
            feature.Draw(painter, null);
            // The feature may have changed the view or the target.
            painter = Painter.Over(ScreenPicture.Window);
        }
        var window = Display.Size;
        if (window.X < 1 || window.Y < 1) return;
        var toClip = new Matrix4x4(2 / window.X, 0, 0, 0, 0, 2 / window.Y, 0, 0, 0, 0, 0, 0, -1, -1, 0, 1);
        Batches.Draw(painter, canvas.Transform.ToWorld * toClip);
    }

    bool HasMoved()
    {
        foreach (var (at, version) in m_moving)
            if (at.Version != version) return true;
        return false;
    }

    /// <summary>The fade and lock of the groups above this canvas, which also apply to canvases that draw themselves.</summary>
    CanvasLook Around()
    {
        var look = CanvasLook.Plain;
        for (var at = canvas.Transform.Parent; at != null; at = at.Parent)
        {
            if (at.Owner.Get<CanvasGroup>() is not { Enabled: true } group) continue;
            look = look with { Alpha = look.Alpha * group.Alpha, TakesPointers = look.TakesPointers && group.TakesPointers };
            if (group.IgnoreParents) break;
        }
        return look;
    }

    void Walk(RectTransform at, CanvasLook look)
    {
        var parts = new CanvasParts(at);
        if (parts.Canvas != null && parts.Canvas != canvas && parts.Canvas.DrawsAlone) return;
        if (parts.Group != null) look = look.With(parts.Group);
        if (parts.Graphic != null || parts.RectMask != null) m_moving.Add((at, at.Version));

        int own = Items.Count;
        bool isSeen = parts.Graphic != null && !IsCulled(parts.Graphic, look);
        if (isSeen) Items.Add(new(at, parts.Graphic!.Mesh, parts.Graphic, null, look with { Alpha = look.Alpha * parts.Graphic.Alpha }));
        var below = parts.RectMask == null ? look : Clipped(parts.RectMask, look);

        for (int i = 0; i < at.Count; i++)
            if (at[i] is RectTransform { Owner.IsActive: true } child) Walk(child, below);

        if (parts.RectMask is { IsTurned: true }) Items.Add(parts.RectMask.Item(look, opens: false));
        if (!isSeen) return;
        if (parts.StencilMask is { IsClipping: true } shape) Items.Add(Items[own].AfterChildren(shape.Closing(parts.Graphic!)));
        if (parts.Graphic!.AfterChildren is { } after) Items.Add(Items[own].AfterChildren(after));
    }

    /// <summary>An upright mask narrows the clip; a turned one draws its shape into the stencil.</summary>
    CanvasLook Clipped(RectMask mask, CanvasLook look)
    {
        var place = mask.Transform.ToWorld * m_toCanvas;
        mask.Turn(Math.Abs(place.M12) + Math.Abs(place.M21) > 0.0001f);
        if (!mask.IsTurned) return look.Within(Moved(mask.Area, place), mask.Softness);
        Items.Add(mask.Item(look, opens: true));
        return look;
    }

    bool IsCulled(Graphic graphic, CanvasLook look)
    {
        if (!graphic.Maskable || look.Clip is not { } clip) return graphic.IsCulled(null);
        return graphic.IsCulled(Moved(clip.Area, canvas.Transform.ToWorld * graphic.Transform.ToLocal));
    }

    /// <summary>The upright rectangle around a rectangle that was moved and turned.</summary>
    static Rect Moved(Rect rect, in Matrix4x4 by)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in (ReadOnlySpan<Vector2>)[rect.Min, rect.Max, new(rect.X, rect.Max.Y), new(rect.Max.X, rect.Y)])
        {
            var at = Vector2.Transform(corner, by);
            min = Vector2.Min(min, at);
            max = Vector2.Max(max, at);
        }
        return Rect.Between(min, max);
    }
}
