namespace Quorvik.UI;

/// <summary>
/// Shows what is below it only where a sprite is, and as much as the sprite is there. Graphics that come later need a SoftMaskable
/// of their own. For a plain rectangle with soft edges a RectMask does the same and costs nothing.
/// </summary>
public sealed class SoftMask : CanvasPart
{
    readonly List<SoftMaskable> m_softMaskables = [];
    int m_version;

    /// <summary>Stretched with its borders; without one the mask is its rectangle.</summary>
    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            UpdateMask();
        }
    }

    /// <summary>Cuts the sprite out instead.</summary>
    public bool InvertMask
    {
        get;
        set
        {
            field = value;
            UpdateMask();
        }
    }

    internal void AttachSoftMaskable(SoftMaskable graphic) => m_softMaskables.Add(graphic);
    internal void DetachSoftMaskable(SoftMaskable graphic) => m_softMaskables.Remove(graphic);

    /// <summary>Five vectors, as the shader wants them.</summary>
    internal void Describe(Span<Vector4> into, in Matrix4x4 fromCanvas)
    {
        var place = fromCanvas * Transform.ToLocal;
        var rect = Transform.Rect;
        var size = Vector2.Max(rect.Size, new(0.001f));
        into[0] = new Vector4(place.M11, place.M21, place.M41 - rect.X, 0) / size.X;
        into[1] = new Vector4(place.M12, place.M22, place.M42 - rect.Y, 0) / size.Y;
        into[0].W = InvertMask ? 1 : 0;
        var (outer, inner, border) = Sprite is { } sprite
            ? (sprite.OuterUv, sprite.InnerUv, Borders(sprite, size)) : (new(0, 0, 1, 1), new(0, 0, 1, 1), default);
        into[2] = border;
        into[3] = new(outer.X, inner.X, inner.Z, outer.Z);
        into[4] = new(outer.Y, inner.Y, inner.W, outer.W);
    }

    protected override void OnEnable()
    {
        AddTo(Owner);
        Invalidate();
    }

    protected override void OnDisable() => Invalidate();

    protected override void OnLateUpdate()
    {
        if (m_version != Transform.Version) UpdateMask();
    }

    /// <summary>Left, bottom, right and top as shares of the mask; those that don't fit shrink together.</summary>
    static Vector4 Borders(Sprite sprite, Vector2 size)
    {
        var (border, scale) = (sprite.Border, Vector2.One / sprite.PixelsPerUnit / size);
        var shares = new Vector4(border.Left, border.Bottom, border.Right, border.Top) * new Vector4(scale, scale.X, scale.Y);
        var over = Vector2.Max(new Vector2(shares.X + shares.Z, shares.Y + shares.W), Vector2.One);
        return shares / new Vector4(over, over.X, over.Y);
    }

    static void AddTo(SceneObject thing)
    {
        if (thing.Get<Graphic>() != null && thing.Get<SoftMaskable>() == null) thing.Add(new SoftMaskable());
        for (int i = 0; i < thing.Transform.Count; i++) AddTo(thing.Transform[i].Owner);
    }

    void UpdateMask()
    {
        if (!IsOn) return;
        m_version = Transform.Version;
        foreach (var graphic in m_softMaskables) graphic.UpdateMasks();
    }

    void Invalidate()
    {
        foreach (var graphic in m_softMaskables) graphic.Owner.Get<Graphic>()?.MarkMaterial();
    }
}
