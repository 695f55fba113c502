using Quorvik.Core.Logging;

namespace Quorvik.UI;

/// <summary>Applies the soft masks above to the graphic on the same object, up to the nearest four.</summary>
public sealed class SoftMaskable : CanvasPart, IMaterialHook
{
    readonly List<SoftMask> m_masks = [];
    bool m_shaderNotSupported;

    /// <summary>Must come last, so that the results of other effects are masked too.</summary>
    bool IMaterialHook.ComesLast => true;

    Material IMaterialHook.Change(Material material)
    {
        if (GetActiveMask() is not { } mask) return material;
        if (mask.GetMaterialReplacement(material) is { } replacement) return replacement;
        if (!m_shaderNotSupported) Log.Warning(LogID.UI, "{0} does not support Soft Masking", Owner.Name);
        m_shaderNotSupported = true;
        return material;
    }

    /// <summary>The nearest mask that is switched on.</summary>
    public SoftMask? GetActiveMask()
    {
        foreach (var mask in m_masks)
            if (mask.IsMaskingEnabled) return mask;
        return null;
    }

    /// <summary>Makes the graphic update its material.</summary>
    public void Invalidate() => Owner.Get<Graphic>()?.MarkMaterial();

    public void FindMasksAndInvalidate()
    {
        if (!IsOn) return;
        RemoveExistingMasks();
        SoftMask.FindMasks(Transform, m_masks);
        foreach (var mask in m_masks) mask.AttachSoftMaskable(this);
        Invalidate();
    }

    protected override void OnEnable() => FindMasksAndInvalidate();
    protected override void OnParentChanged() => FindMasksAndInvalidate();

    protected override void OnDisable()
    {
        RemoveExistingMasks();
        Invalidate();
    }

    void RemoveExistingMasks()
    {
        foreach (var mask in m_masks) mask.DetachSoftMaskable(this);
        m_masks.Clear();
    }
}
