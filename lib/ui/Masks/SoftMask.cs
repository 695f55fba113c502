using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>
/// Masks the graphics below it with the alpha values of a sprite. Graphics that are added later need their own SoftMaskable. For a plain
/// rectangle with soft edges, use a RectMask; it costs nothing.
/// </summary>
public sealed partial class SoftMask : CanvasPart
{
    internal const int MAX_NESTED_DEPTH = 4;
    public static readonly Rect DefaultUVRect = new(0, 0, 1, 1);

    readonly HashSet<SoftMaskable> m_softMaskables = [];
    /// <summary>The replacements for the materials of the graphics below; null if a material can't be masked.</summary>
    readonly Dictionary<Material, Material?> m_replacementMaterials = [];
    readonly List<SoftMask> m_parentMasks = [], m_childMasks = [];
    MaskSource m_source;
    Sprite? m_sprite;
    Texture? m_texture;
    (int Place, Rect Rect) m_seen;
    bool m_dirty;

    /// <summary>How the sprite fills the mask: stretched, stretched without its borders, or repeated between its borders.</summary>
    public enum BorderMode { Simple, Sliced, Tiled }

    /// <summary>The sprite to use. Setting it removes the texture. With neither, the mask is its rectangle.</summary>
    public Sprite? Sprite { get => m_sprite; set => SetSource(MaskSource.Sprite, value, null); }

    public BorderMode SpriteBorderMode { get; set => Change(ref field, value); }
    /// <summary>True keeps the proportions of a simple sprite.</summary>
    public bool PreserveAspect { get; set => Change(ref field, value); }

    /// <summary>The texture to use. Setting it removes the sprite.</summary>
    public Texture? Texture { get => m_texture; set => SetSource(MaskSource.Texture, null, value); }

    /// <summary>The part of the texture to use, from 0 to 1.</summary>
    public Rect TextureUVRect { get; set => Change(ref field, value); } = DefaultUVRect;

    /// <summary>True hides what is inside the shape instead of what is outside.</summary>
    public bool InvertMask { get; set => Change(ref field, value); }

    /// <summary>If set, the position and size of the mask come from this rectangle.</summary>
    public RectTransform? SeperateMask { get; set => Change(ref field, value); }
    public RectTransform MaskTransform => SeperateMask ?? Transform;

    public bool IsMaskingEnabled => IsOn;
    /// <summary>True if the mask is being destroyed and must not be used any more.</summary>
    public bool WillBeDestroyed => !this;

    /// <summary>Returns the material to use instead of the original one; null if that can't be masked.</summary>
    internal Material? GetMaterialReplacement(Material original)
    {
        if (!m_replacementMaterials.TryGetValue(original, out var replacement))
            m_replacementMaterials[original] = replacement = GetShaderType(original) switch
            {
                ShaderType.SupportedManual => original,
                ShaderType.SupportedAuto => new(original.Shader),
                _ => SoftMaskConfig.Instance.FindReplacementShader(original) is { } shader ? new(shader) : null,
            };
        if (replacement == null) return null;
        // An effect may have changed the original since.
        if (replacement != original) replacement.CopyFrom(original);
        if (!m_dirty) ApplyParameters(replacement);
        return replacement;
    }

    internal void AttachSoftMaskable(SoftMaskable graphic) => m_softMaskables.Add(graphic);
    internal void DetachSoftMaskable(SoftMaskable graphic) => m_softMaskables.Remove(graphic);

    /// <summary>
    /// Finds the masks from this object upwards, nearest first. Masks outside a canvas that is drawn separately don't affect it.
    /// </summary>
    internal static void FindMasks(Transform? from, List<SoftMask> found)
    {
        found.Clear();
        for (var at = from; at != null; at = at.Parent)
        {
            if (at.Owner.Get<SoftMask>() is { WillBeDestroyed: false } mask) found.Add(mask);
            if (at.Owner.Get<Canvas>() is { DrawsAlone: true }) return;
        }
    }

    protected override void OnEnable()
    {
        Canvas.WillDraw += OnWillRenderCanvases;
        m_dirty = true;
        AddTo(Owner);
        Invalidate();
        if (!InvertMask) Owner.Get<RectMask>()?.Enabled = true;
    }

    protected override void OnDisable()
    {
        Canvas.WillDraw -= OnWillRenderCanvases;
        m_replacementMaterials.Clear();
        FindParentMasks(null);
        Invalidate();
        if (!InvertMask) Owner.Get<RectMask>()?.Enabled = false;
    }

    protected override void OnParentChanged()
    {
        if (IsOn) FindParentMasks(Transform.Parent);
        m_dirty = true;
    }

    /// <summary>Lets the graphics that it masked search for their masks again.</summary>
    protected override void OnDestroy()
    {
        foreach (var mask in m_childMasks) mask.m_parentMasks.Remove(this);
        using var masked = new ListPoolScope<SoftMaskable>();
        masked.List.AddRange(m_softMaskables);
        foreach (var graphic in masked.List) graphic.FindMasksAndInvalidate();
    }

    /// <summary>Also tells existing components below about this mask.</summary>
    static void AddTo(SceneObject thing)
    {
        if (thing.Get<SoftMask>() is { IsOn: true } mask) mask.FindParentMasks(thing.Transform.Parent);
        if (thing.Get<SoftMaskable>() is { } known) known.FindMasksAndInvalidate();
        else if (thing.Get<Graphic>() != null) thing.Add(new SoftMaskable());
        for (int i = 0; i < thing.Transform.Count; i++) AddTo(thing.Transform[i].Owner);
    }

    void FindParentMasks(Transform? above)
    {
        foreach (var mask in m_parentMasks) mask.m_childMasks.Remove(this);
        FindMasks(above, m_parentMasks);
        foreach (var mask in m_parentMasks) mask.m_childMasks.Add(this);
    }

    /// <summary>Does nothing if the mask hasn't changed or moved.</summary>
    void OnWillRenderCanvases()
    {
        var seen = (MaskTransform.Version, MaskTransform.Rect);
        if (!m_dirty && m_seen == seen) return;
        (m_dirty, m_seen) = (false, seen);
        CalculateMaskParameters();
        DoMaterialUpdate();
        foreach (var mask in m_childMasks) mask.DoMaterialUpdate();
    }

    void DoMaterialUpdate()
    {
        foreach (var material in m_replacementMaterials.Values)
            if (material != null) ApplyParameters(material);
    }

    void ApplyParameters(Material material)
    {
        using var masks = new ListPoolScope<SingleMaskParameters>();
        GetSingleMaskParameters(masks.List);
        AllMaskParameters.GetShared(masks.List).ApplyTo(material);
    }

    /// <summary>The values of this mask and of those above it.</summary>
    void GetSingleMaskParameters(List<SingleMaskParameters> found)
    {
        found.Add(m_parameters);
        foreach (var mask in m_parentMasks)
            if (mask.IsMaskingEnabled && found.Count < MAX_NESTED_DEPTH) found.Add(mask.m_parameters);
    }

    void Invalidate()
    {
        foreach (var graphic in m_softMaskables) graphic.Invalidate();
    }

    void SetSource(MaskSource source, Sprite? sprite, Texture? texture)
    {
        if ((m_source, m_sprite, m_texture) == (source, sprite, texture)) return;
        (m_source, m_sprite, m_texture, m_dirty) = (source, sprite, texture, true);
    }

    void Change<T>(ref T field, T value)
    {
        if (SetPropertyUtility.Set(ref field, value)) m_dirty = true;
    }
}
