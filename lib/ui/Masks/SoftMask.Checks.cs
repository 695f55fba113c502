namespace Quorvik.UI;

// Checks for tools that test screens for mistakes in the use of soft masks.
public sealed partial class SoftMask
{
    /// <summary>The number of nested soft masks, including this one. Graphics only follow the nearest four.</summary>
    public int GetMaskDepth()
    {
        int depth = 1;
        for (var above = Transform.Parent; above != null; above = above.Parent)
            if (above.Owner.IsActive && above.Owner.Get<SoftMask>() != null) depth++;
        return depth;
    }

    /// <summary>Counts the masks that are nested so deeply that some of them have no effect.</summary>
    /// <param name="depth">The number of soft masks above the parent's children.</param>
    public static void FindNestedMasksTooDeep(Transform parent, int depth, ref int count)
    {
        for (int i = 0; i < parent.Count; i++)
        {
            bool isMask = parent[i].Owner.Get<SoftMask>() != null;
            if (isMask && depth >= MAX_NESTED_DEPTH) count++;
            FindNestedMasksTooDeep(parent[i], isMask ? depth + 1 : depth, ref count);
        }
    }

    /// <summary>Finds graphics that would not be masked, because they have no SoftMaskable.</summary>
    public static void FindChildrenWithoutMaskables(Transform parent, List<Transform> found)
    {
        for (int i = 0; i < parent.Count; i++)
        {
            var thing = parent[i].Owner;
            if (thing.Get<Graphic>() != null && thing.Get<SoftMaskable>() == null && thing.Get<SoftMask>() == null) found.Add(parent[i]);
            FindChildrenWithoutMaskables(parent[i], found);
        }
    }

    /// <summary>Finds SoftMaskables without a graphic, or with a graphic whose shader doesn't support masks.</summary>
    public List<SoftMaskable> FindUnsupportedSoftmaskables()
    {
        var found = new List<SoftMaskable>();
        Owner.GetAllBelow(found);
        found.RemoveAll(static one => one.Owner.Get<Graphic>() is { } graphic && IsValidShader(graphic.Material));
        return found;
    }

    /// <summary>True if graphics with this material can be masked. Null means the default material, which can.</summary>
    public static bool IsValidShader(Material? material) => material == null || GetShaderType(material) != ShaderType.Unsupported
        || SoftMaskConfig.Instance.FindReplacementShader(material) != null;

    /// <summary>Shaders declare their support for masks with a tag.</summary>
    public static ShaderType GetShaderType(Material material) => material.Shader.Tag("SoftMaskMaterial") switch
    {
        "" => ShaderType.Unsupported,
        "Auto" => ShaderType.SupportedAuto,
        "Manual" => ShaderType.SupportedManual,
        var other => throw new InvalidOperationException($"Unknown value for shader tag SoftMaskMaterial: {other}"),
    };

    /// <summary>
    /// Where a mask writes its values: to a copy of the material, to the material itself, or to a material with another shader.
    /// </summary>
    public enum ShaderType { SupportedAuto, SupportedManual, Unsupported }
}
