namespace Quorvik.UI;

/// <summary>Keeps the materials that an effect draws the graphic beside it with.</summary>
public sealed class UIMaterialModifierHandler(CanvasPart behaviour)
{
    readonly Dictionary<Material, Material> m_materials = [];

    /// <summary>One for each part of the graphic, as it is drawn now; values written to them show at once.</summary>
    public IReadOnlyList<Material> MaterialsForRendering =>
        m_materials.Count > 0 && behaviour.Owner.Get<Graphic>() is { } graphic ? graphic.Drawn : [];

    /// <summary>The effect's own copy of a material, with another shader.</summary>
    public Material GetMaterialForModification(Material material, string shader)
    {
        if (!m_materials.TryGetValue(material, out var own)) m_materials[material] = own = new(shader);
        own.Reset();
        own.CopyFrom(material);
        return own;
    }
}
