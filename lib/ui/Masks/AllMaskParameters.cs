namespace Quorvik.UI;

/// <summary>
/// The shader values of all masks that apply to a material, nearest first. A single shared instance is filled and used right away.
/// </summary>
sealed class AllMaskParameters
{
    const int Most = SoftMask.MAX_NESTED_DEPTH;

    static readonly NameId s_simple = "SOFTMASK_SIMPLE";
    static readonly NameId[] s_depths = ["SOFTMASK_DEPTH_1", "SOFTMASK_DEPTH_2", "SOFTMASK_DEPTH_3", "SOFTMASK_DEPTH_4"];
    static readonly AllMaskParameters s_sharedParameters = new();

    public readonly float[] BorderModes = new float[Most], InvertOutsides = new float[Most];
    public readonly Matrix4x4[] WorldToMasks = new Matrix4x4[Most];
    public readonly Vector4[] MaskRects = new Vector4[Most], MaskRectUVs = new Vector4[Most], MaskBorders = new Vector4[Most];
    /// <summary>The parts of masks with borders, one mask after the other.</summary>
    public readonly Vector4[] Borders_uu1_uu2 = NewTable(), Borders_aa1_w = NewTable(), Borders_repeat = NewTable();
    readonly Texture[] m_textures = new Texture[Most];
    int m_count;

    public bool AllMasksAreSimple { get; private set; }

    public static AllMaskParameters GetShared(List<SingleMaskParameters> masks)
    {
        var all = s_sharedParameters;
        (all.m_count, all.AllMasksAreSimple) = (masks.Count, true);
        for (int i = 0; i < masks.Count; i++) all.SetMask(i, masks[i]);
        return all;
    }

    public void ApplyTo(Material material)
    {
        // This switches the other depths off.
        material[s_depths[m_count - 1]] = true;
        material[s_simple] = AllMasksAreSimple;
        for (int i = 0; i < m_count; i++) material[Ids.SoftMaskS[i]] = m_textures[i];
        material[Ids.SoftMask_InvertOutsides] = InvertOutsides;
        material[Ids.SoftMask_WorldToMask] = WorldToMasks;
        material[Ids.SoftMask_Rect] = MaskRects;
        material[Ids.SoftMask_UVRect] = MaskRectUVs;
        if (AllMasksAreSimple) return;
        material[Ids.SoftMask_BorderMode] = BorderModes;
        material[Ids.SoftMask_BorderRect] = MaskBorders;
        material[Ids.SoftMask_uu1_uu2] = Borders_uu1_uu2;
        material[Ids.SoftMask_aa1_w] = Borders_aa1_w;
        material[Ids.SoftMask_repeat] = Borders_repeat;
    }

    void SetMask(int i, SingleMaskParameters mask)
    {
        m_textures[i] = mask.ActiveTexture;
        BorderModes[i] = (float)mask.BorderMode;
        InvertOutsides[i] = mask.InvertOutsides ? 1 : 0;
        WorldToMasks[i] = mask.WorldToMask;
        (MaskRects[i], MaskRectUVs[i], MaskBorders[i]) = (mask.MaskRect, mask.MaskRectUV, mask.MaskBorder);
        if (mask.BorderMode == SoftMask.BorderMode.Simple) return;
        AllMasksAreSimple = false;
        mask.SlicedTiledBorders.Borders_uu1_uu2.CopyTo(Borders_uu1_uu2, i * SlicedTiledBorders.MAX_VARIANTS);
        mask.SlicedTiledBorders.Borders_aa1_w.CopyTo(Borders_aa1_w, i * SlicedTiledBorders.MAX_VARIANTS);
        mask.SlicedTiledBorders.Borders_repeat.CopyTo(Borders_repeat, i * SlicedTiledBorders.MAX_VARIANTS);
    }

    static Vector4[] NewTable() => new Vector4[Most * SlicedTiledBorders.MAX_VARIANTS];

    /// <summary>The names of these values in the shaders.</summary>
    static class Ids
    {
        public static readonly NameId[] SoftMaskS = ["_SoftMask0", "_SoftMask1", "_SoftMask2", "_SoftMask3"];
        public static readonly NameId SoftMask_BorderMode = "_SoftMask_BorderMode", SoftMask_InvertOutsides = "_SoftMask_InvertOutsides",
            SoftMask_WorldToMask = "_SoftMask_WorldToMask", SoftMask_Rect = "_SoftMask_Rect", SoftMask_UVRect = "_SoftMask_UVRect",
            SoftMask_BorderRect = "_SoftMask_BorderRect", SoftMask_uu1_uu2 = "_SoftMask_uu1_uu2", SoftMask_aa1_w = "_SoftMask_aa1_w",
            SoftMask_repeat = "_SoftMask_repeat";
    }
}
