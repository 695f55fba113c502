namespace Quorvik.UI;

/// <summary>
/// Shows what is below it only where a sprite is, and as much as the sprite is there. Graphics that come later need a SoftMaskable
/// of their own. For a plain rectangle with soft edges a RectMask does the same and costs nothing.
/// </summary>
public sealed partial class SoftMask : CanvasPart, IRectChanged
{
    public static readonly Rect DefaultUVRect = new(0, 0, 1, 1);

    readonly List<SoftMaskable> m_softMaskables = [];
    (int Place, Rect Rect) m_seen;

    /// <summary>How a sprite fills the mask: stretched, stretched but for its borders, or repeated between them.</summary>
    public enum BorderMode { Simple, Sliced, Tiled }

    /// <summary>Takes the place of a texture. Without either the mask is its rectangle.</summary>
    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            if (value != null) Texture = null;
            UpdateMask();
        }
    }

    public BorderMode SpriteBorderMode { get; set => Change(ref field, value); }
    /// <summary>A simple sprite keeps its proportions, around the pivot.</summary>
    public bool PreserveAspect { get; set => Change(ref field, value); }

    /// <summary>Takes the place of a sprite.</summary>
    public Texture? Texture
    {
        get;
        set
        {
            field = value;
            if (value != null) Sprite = null;
            UpdateMask();
        }
    }

    /// <summary>Which part of the texture is used, in shares of it.</summary>
    public Rect TextureUVRect { get; set => Change(ref field, value); } = DefaultUVRect;

    /// <summary>Cuts the sprite out instead.</summary>
    public bool InvertMask { get; set => Change(ref field, value); }

    /// <summary>Lies where the mask is, instead of its own rectangle.</summary>
    public RectTransform? SeperateMask { get; set => Change(ref field, value); }
    public RectTransform MaskTransform => SeperateMask ?? Transform;

    public bool IsMaskingEnabled => IsOn;

    internal void AttachSoftMaskable(SoftMaskable graphic) => m_softMaskables.Add(graphic);
    internal void DetachSoftMaskable(SoftMaskable graphic) => m_softMaskables.Remove(graphic);

    internal Texture ShownTexture => Sprite?.Texture ?? Texture ?? Texture.White;

    /// <summary>Six vectors, as the shader wants them.</summary>
    internal void Describe(Span<Vector4> into, in Matrix4x4 fromCanvas)
    {
        var place = fromCanvas * MaskTransform.ToLocal;
        var rect = Area();
        var size = Vector2.Max(rect.Size, new(0.001f));
        into[0] = new Vector4(place.M11, place.M21, place.M41 - rect.X, 0) / size.X;
        into[1] = new Vector4(place.M12, place.M22, place.M42 - rect.Y, 0) / size.Y;
        into[0].W = InvertMask ? 1 : 0;
        var used = TextureUVRect;
        var outer = Sprite?.OuterUv ?? new Vector4(used.X, used.Y, used.Max.X, used.Max.Y);
        bool isSimple = Sprite == null || SpriteBorderMode == BorderMode.Simple;
        var (inner, border) = isSimple ? (outer, default) : (Sprite!.InnerUv, Borders(Sprite, size));
        into[2] = border;
        into[3] = new(outer.X, inner.X, inner.Z, outer.Z);
        into[4] = new(outer.Y, inner.Y, inner.W, outer.W);
        into[5] = new(Sprite != null && SpriteBorderMode == BorderMode.Tiled ? Repeats(Sprite, size, border) : Vector2.One, 0, 0);
    }

    protected override void OnEnable()
    {
        AddTo(Owner);
        Invalidate();
        if (!InvertMask) Owner.Get<RectMask>()?.Enabled = true;
    }

    protected override void OnDisable()
    {
        Invalidate();
        if (!InvertMask) Owner.Get<RectMask>()?.Enabled = false;
    }

    protected override void OnLateUpdate()
    {
        if (m_seen != (MaskTransform.Version, MaskTransform.Rect)) UpdateMask();
    }

    void IRectChanged.OnRectChanged() => UpdateMask();

    /// <summary>Where the sprite is seen, less what was cut off around it.</summary>
    Rect Area()
    {
        var rect = MaskTransform.Rect;
        if (Sprite == null) return rect;
        var (cut, size) = (Sprite.Padding, SpritePoints.SizeOf(Sprite));
        var unit = Vector2.One / Sprite.PixelsPerUnit;
        if (SpriteBorderMode == BorderMode.Simple)
        {
            if (PreserveAspect)
            {
                var half = size * Math.Min(rect.Width / size.X, rect.Height / size.Y) / 2;
                rect = Rect.Between(-half, half);
            }
            unit = rect.Size / size;
        }
        return Rect.Between(rect.Min + new Vector2(cut.Left, cut.Bottom) * unit, rect.Max - new Vector2(cut.Right, cut.Top) * unit);
    }

    /// <summary>Left, bottom, right and top as shares of the mask; two that don't fit shrink together.</summary>
    static Vector4 Borders(Sprite sprite, Vector2 size)
    {
        var (border, scale) = (sprite.Border, Vector2.One / sprite.PixelsPerUnit / size);
        var shares = new Vector4(border.Left, border.Bottom, border.Right, border.Top) * new Vector4(scale, scale.X, scale.Y);
        var over = Vector2.Max(new Vector2(shares.X + shares.Z, shares.Y + shares.W), Vector2.One);
        return shares / new Vector4(over, over.X, over.Y);
    }

    /// <summary>How often what lies between the borders fits there.</summary>
    static Vector2 Repeats(Sprite sprite, Vector2 size, Vector4 border)
    {
        var (own, area) = (sprite.Border, sprite.Area);
        var tile = new Vector2(area.Width - own.Left - own.Right, area.Height - own.Bottom - own.Top) / sprite.PixelsPerUnit;
        return size * new Vector2(1 - border.X - border.Z, 1 - border.Y - border.W) / Vector2.Max(tile, new(0.001f));
    }

    static void AddTo(SceneObject thing)
    {
        if (thing.Get<Graphic>() != null && thing.Get<SoftMaskable>() == null) thing.Add(new SoftMaskable());
        for (int i = 0; i < thing.Transform.Count; i++) AddTo(thing.Transform[i].Owner);
    }

    void UpdateMask()
    {
        if (!IsOn) return;
        m_seen = (MaskTransform.Version, MaskTransform.Rect);
        foreach (var graphic in m_softMaskables) graphic.UpdateMasks();
    }

    void Invalidate()
    {
        foreach (var graphic in m_softMaskables) graphic.Owner.Get<Graphic>()?.MarkMaterial();
    }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        UpdateMask();
    }
}
