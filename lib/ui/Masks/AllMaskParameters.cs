namespace Quorvik.UI;

/// <summary>What a material is told about all masks that it obeys; there is one for all, filled and used at once.</summary>
sealed class AllMaskParameters
{
    static readonly NameId s_masks = "_SoftMasks", s_simple = "SOFTMASK_SIMPLE";
    static readonly NameId[] s_textures = ["_SoftMask0", "_SoftMask1", "_SoftMask2", "_SoftMask3"],
        s_depths = ["SOFTMASK_DEPTH_1", "SOFTMASK_DEPTH_2", "SOFTMASK_DEPTH_3", "SOFTMASK_DEPTH_4"];
    static readonly AllMaskParameters s_sharedParameters = new();

    readonly Vector4[] m_values = new Vector4[SoftMask.MAX_NESTED_DEPTH * SingleMaskParameters.Vectors];
    readonly Texture[] m_textures = new Texture[SoftMask.MAX_NESTED_DEPTH];
    int m_count;
    bool m_allMasksAreSimple;

    /// <param name="masks">The nearest first.</param>
    public static AllMaskParameters GetShared(List<SingleMaskParameters> masks)
    {
        var all = s_sharedParameters;
        (all.m_count, all.m_allMasksAreSimple) = (masks.Count, true);
        for (int i = 0; i < masks.Count; i++)
        {
            masks[i].Write(all.m_values.AsSpan(i * SingleMaskParameters.Vectors, SingleMaskParameters.Vectors));
            all.m_textures[i] = masks[i].ActiveTexture;
            all.m_allMasksAreSimple &= masks[i].IsSimple;
        }
        return all;
    }

    public void ApplyTo(Material material)
    {
        material[s_masks] = m_values;
        for (int i = 0; i < m_count; i++) material[s_textures[i]] = m_textures[i];
        for (int i = 0; i < s_depths.Length; i++)
            if (i != m_count - 1) material[s_depths[i]] = false;
        if (m_count > 0) material[s_depths[m_count - 1]] = true;
        material[s_simple] = m_allMasksAreSimple;
    }
}
