namespace Quorvik.UI;

/// <summary>Keeps the materials that an effect draws the graphic beside it with.</summary>
public sealed class UIMaterialModifierHandler(CanvasPart behaviour)
{
    readonly Dictionary<Material, Material> m_materials = [];
    bool m_isDrawn;

    /// <summary>
    /// What a part of the graphic is drawn with now; values written to it show at once. Null behind the last part, and before it is
    /// drawn with the effect: until then it shares its materials with others.
    /// </summary>
    public Material? MaterialForRendering(int part) => m_isDrawn && Graphic?.Drawn is { } drawn && part < drawn.Count ? drawn[part] : null;

    /// <summary>The effect's own copy of a material, with another shader.</summary>
    public Material GetMaterialForModification(Material material, string shader)
    {
        if (!m_materials.TryGetValue(material, out var own)) m_materials[material] = own = new(shader);
        own.Reset();
        own.CopyFrom(material);
        m_isDrawn = true;
        return own;
    }

    /// <summary>The effect came or went.</summary>
    public void Invalidate()
    {
        m_isDrawn = false;
        Graphic?.MarkMaterial();
    }

    Graphic? Graphic => behaviour.Owner.Get<Graphic>();
}
