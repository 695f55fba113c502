namespace Quorvik.UI;

// What a screen has to keep to, so that everybody sees what is masked: for tools that look screens over.
public sealed partial class SoftMask
{
    /// <summary>How many soft masks lie within each other here, this one included; graphics obey the four nearest.</summary>
    public int GetMaskDepth()
    {
        int depth = 1;
        for (var above = Transform.Parent; above != null; above = above.Parent)
            if (above.Owner.IsActive && above.Owner.Get<SoftMask>() != null) depth++;
        return depth;
    }

    /// <summary>Counts the masks below that lie within so many others that some no longer act.</summary>
    /// <param name="depth">How many soft masks there are down to here.</param>
    public static void FindNestedMasksTooDeep(Transform parent, int depth, ref int count)
    {
        for (int i = 0; i < parent.Count; i++)
        {
            bool isMask = parent[i].Owner.Get<SoftMask>() != null;
            if (isMask && depth >= MAX_NESTED_DEPTH) count++;
            FindNestedMasksTooDeep(parent[i], isMask ? depth + 1 : depth, ref count);
        }
    }

    /// <summary>Finds what would be seen whole below a mask.</summary>
    public static void FindChildrenWithoutMaskables(Transform parent, List<Transform> found)
    {
        for (int i = 0; i < parent.Count; i++)
        {
            var thing = parent[i].Owner;
            if (thing.Get<Graphic>() != null && thing.Get<SoftMaskable>() == null && thing.Get<SoftMask>() == null) found.Add(parent[i]);
            FindChildrenWithoutMaskables(parent[i], found);
        }
    }

    /// <summary>Those below that have nothing to mask, or something that draws in a way of its own.</summary>
    public List<SoftMaskable> FindUnsupportedSoftmaskables()
    {
        var found = new List<SoftMaskable>();
        Owner.GetAllBelow(found);
        found.RemoveAll(static one => one.Owner.Get<Graphic>() is { } graphic && IsValidShader(graphic.Material));
        return found;
    }

    /// <summary>Whether masks can be seen on what is drawn so; without a material it is drawn like all images.</summary>
    public static bool IsValidShader(Material? material) => material == null || GetShaderType(material) != ShaderType.Unsupported
        || SoftMaskConfig.Instance.FindReplacementShader(material) != null;

    /// <summary>Shaders say by a tag that they know masks.</summary>
    public static ShaderType GetShaderType(Material material) => material.Shader.Tag("SoftMaskMaterial") switch
    {
        "" => ShaderType.Unsupported,
        "Auto" => ShaderType.SupportedAuto,
        "Manual" => ShaderType.SupportedManual,
        var other => throw new InvalidOperationException($"Unknown value for shader tag SoftMaskMaterial: {other}"),
    };

    /// <summary>A mask gives its values to a copy of the material, to the material itself, or to one with another shader.</summary>
    public enum ShaderType { SupportedAuto, SupportedManual, Unsupported }
}
