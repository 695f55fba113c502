namespace Quorvik.UI;

/// <summary>Lets the graphic beside it obey the soft masks above, up to the four nearest.</summary>
public sealed class SoftMaskable : AMaterialEffect
{
    internal const int MAX_NESTED_DEPTH = 4;
    const int VectorsEach = 6;

    static readonly NameId s_masks = "_SoftMasks";
    static readonly NameId[] s_textures = ["_SoftMask0", "_SoftMask1", "_SoftMask2", "_SoftMask3"],
        s_depths = ["SOFTMASK_DEPTH_1", "SOFTMASK_DEPTH_2", "SOFTMASK_DEPTH_3", "SOFTMASK_DEPTH_4"];

    readonly List<SoftMask> m_masks = [];
    readonly Vector4[] m_values = new Vector4[MAX_NESTED_DEPTH * VectorsEach];

    internal void UpdateMasks() => Refresh();

    /// <summary>The nearest that masks it now.</summary>
    public SoftMask? GetActiveMask() => m_masks.Find(static mask => mask.IsMaskingEnabled);

    protected override void OnEnable()
    {
        FindMasks();
        base.OnEnable();
    }

    protected override void OnDisable()
    {
        RemoveExistingMasks();
        base.OnDisable();
    }

    protected override void OnParentChanged()
    {
        if (IsOn) FindMasksAndInvalidate();
    }

    void FindMasksAndInvalidate()
    {
        FindMasks();
        Owner.Get<Graphic>()?.MarkMaterial();
    }

    private protected override Material? GetMaterialForModification(Material material) => SoftMask.GetShaderType(material) switch
    {
        SoftMask.ShaderType.SupportedManual => material,
        SoftMask.ShaderType.SupportedAuto => CopyOf(material, material.Shader.Name),
        _ => SoftMaskConfig.Instance.FindReplacementShader(material) is { } shader ? CopyOf(material, shader) : null,
    };

    private protected override void Write(Material material)
    {
        int count = 0;
        var canvas = CanvasSpace();
        foreach (var mask in m_masks)
        {
            if (!mask.IsMaskingEnabled || count == MAX_NESTED_DEPTH) continue;
            mask.Describe(m_values.AsSpan(count * VectorsEach, VectorsEach), canvas);
            material[s_textures[count]] = mask.ShownTexture;
            count++;
        }
        material[s_masks] = m_values;
        for (int i = 0; i < MAX_NESTED_DEPTH; i++)
            if (i != count - 1) material[s_depths[i]] = false;
        if (count > 0) material[s_depths[count - 1]] = true;
    }

    void RemoveExistingMasks()
    {
        foreach (var mask in m_masks) mask.DetachSoftMaskable(this);
        m_masks.Clear();
    }

    void FindMasks()
    {
        RemoveExistingMasks();
        for (Transform? at = Transform; at != null; at = at.Parent)
            if (at.Owner.Get<SoftMask>() is { } mask) m_masks.Add(mask);
        foreach (var mask in m_masks) mask.AttachSoftMaskable(this);
    }

    /// <summary>Shapes are drawn in the space of the canvas they are drawn with.</summary>
    Matrix4x4 CanvasSpace()
    {
        Canvas? drawn = null;
        for (Transform? at = Transform; at != null && drawn is not { Sorts: true }; at = at.Parent)
            drawn = at.Owner.Get<Canvas>() ?? drawn;
        return drawn?.Transform.ToWorld ?? Matrix4x4.Identity;
    }
}
