namespace Quorvik.UI;

/// <summary>Creates and caches the materials with which an effect draws the graphic on the same object.</summary>
public sealed class UIMaterialModifierHandler(CanvasPart behaviour)
{
    readonly Dictionary<Material, Material> m_materials = [];
    bool m_isDrawn;

    /// <summary>
    /// The material with which a part of the graphic is currently drawn; values written to it take effect at once. Null if there is no
    /// such part, and before the graphic was first drawn with the effect, because until then it uses a shared material.
    /// </summary>
    public Material? MaterialForRendering(int part) => m_isDrawn && Graphic?.Drawn is { } drawn && part < drawn.Count ? drawn[part] : null;

    /// <summary>Returns the effect's own copy of a material, with another shader.</summary>
    public Material GetMaterialForModification(Material material, string shader)
    {
        if (!m_materials.TryGetValue(material, out var own)) m_materials[material] = own = new(shader);
        own.Reset();
        own.CopyFrom(material);
        m_isDrawn = true;
        return own;
    }

    /// <summary>Call this when the effect was switched on or off.</summary>
    public void Invalidate()
    {
        m_isDrawn = false;
        Graphic?.MarkMaterial();
    }

    Graphic? Graphic => behaviour.Owner.Get<Graphic>();
}
