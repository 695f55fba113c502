using Quorvik.Core.Logging;

namespace Quorvik.UI;

/// <summary>Lets the graphic beside it obey the soft masks above, up to the four nearest.</summary>
public sealed class SoftMaskable : CanvasPart, IMaterialHook
{
    readonly List<SoftMask> m_masks = [];
    bool m_shaderNotSupported;

    /// <summary>What effects beside it have made is masked, too.</summary>
    bool IMaterialHook.ComesLast => true;

    Material IMaterialHook.Change(Material material)
    {
        if (GetActiveMask() is not { } mask) return material;
        if (mask.GetMaterialReplacement(material) is { } replacement) return replacement;
        if (!m_shaderNotSupported) Log.Warning(LogID.UI, "{0} does not support Soft Masking", Owner.Name);
        m_shaderNotSupported = true;
        return material;
    }

    /// <summary>The nearest that masks it now.</summary>
    public SoftMask? GetActiveMask()
    {
        foreach (var mask in m_masks)
            if (mask.IsMaskingEnabled) return mask;
        return null;
    }

    /// <summary>Has its graphic ask for its material again.</summary>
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
