using System.Buffers;
using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.Graphics.MeshUtils;

/// <summary>Makes one skinned mesh of several, each with a skeleton of its own; what nobody can see is left away.</summary>
public static partial class FastSkinnedMeshCombiner
{
    const int NoMaterial = -1;

    /// <summary>A mesh, the bones it hangs on, and the object above these bones.</summary>
    public readonly record struct CombineSkinnedMeshDataInstance(Transform RootTransform, Transform?[] Bones, Mesh Mesh, MeshData MeshData,
        IReadOnlyList<Material?>? Materials);

    /// <summary>The skeleton that the new mesh hangs on, and what draws it. Combining makes what is missing.</summary>
    public record struct CombineSkinnedMeshInstance(Transform? RootTransform, SkinnedRenderer? Renderer);

    public static void Combine(IReadOnlyList<CombineSkinnedMeshDataInstance> instances, ref CombineSkinnedMeshInstance dest)
    {
        if (instances.Count == 0) throw new ArgumentException("There is nothing to combine.", nameof(instances));
        using var stopwatch = new StopwatchLog("FastSkinnedMeshCombiner.Combine() - CombineSkinnedMeshDataInstance", LogID.GRAPHIC);
        using var numbers = new DictionaryPoolScope<Material, int>();
        using var materials = new ListPoolScope<Material>();
        using var used = new ListPoolScope<int>();
        var parts = Parts(instances, numbers.Dictionary, materials.List);
        using var combined = new MeshData(isBorrowed: true);
        var mappings = FastMeshCombiner.Combine(parts, combined, used.List);

        var (root, renderer) = Destination(ref dest);
        var weights = ArrayPool<BoneWeights>.Shared.Rent(combined.VertexCount);
        try
        {
            var bones = ComputeBoneAndBindPoseRemapping([.. instances], mappings, combined, weights, root);
            using var rest = CollapsedVertices.Drop(combined, weights, used.List);
            Write(rest ?? combined, weights, bones, renderer);
        }
        finally
        {
            ArrayPool<BoneWeights>.Shared.Return(weights);
        }
        renderer.Materials.Clear();
        foreach (int number in used.List) renderer.Materials.Add(number == NoMaterial ? null : materials.List[number]);
    }

    static (Transform, SkinnedRenderer) Destination(ref CombineSkinnedMeshInstance dest)
    {
        if (!dest.RootTransform) dest = new(new SceneObject("CombinedSkinnedMeshRoot").Transform, null);
        if (!dest.Renderer)
        {
            dest.Renderer = new();
            dest.RootTransform!.Owner.Add(new SceneObject("CombinedSkinnedMesh") { dest.Renderer });
        }
        return (dest.RootTransform!, dest.Renderer!);
    }

    /// <summary>Materials are numbered as they come; parts beyond the last material share it.</summary>
    static FastMeshCombiner.CombineInstance[] Parts(IReadOnlyList<CombineSkinnedMeshDataInstance> instances,
        Dictionary<Material, int> numbers, List<Material> materials)
    {
        var parts = new List<FastMeshCombiner.CombineInstance>();
        for (int i = 0; i < instances.Count; i++)
            for (int part = 0; part < instances[i].MeshData.SubMeshes.Count; part++)
            {
                int number = NoMaterial;
                if (instances[i].Materials is { Count: > 0 } own && own[Math.Min(part, own.Count - 1)] is { } material
                    && !numbers.TryGetValue(material, out number))
                {
                    numbers[material] = number = materials.Count;
                    materials.Add(material);
                }
                parts.Add(new(i, instances[i].MeshData, part, number));
            }
        return [.. parts];
    }

    static void Write(MeshData combined, BoneWeights[] weights, BoneTable bones, SkinnedRenderer renderer)
    {
        var mesh = renderer.Mesh ?? new Mesh();
        combined.WriteTo(mesh, withWeights: true);
        weights.AsSpan(0, combined.VertexCount).CopyTo(mesh.Weights);
        (mesh.Bones, mesh.BindPoses) = ([.. bones.Transforms.Select(bone => bone?.Owner.Name ?? "")], [.. bones.BindPoses]);
        mesh.Bounds = MeshDataUtils.ComputeLocalBounds(combined);
        mesh.Apply();
        (renderer.Mesh, renderer.Bones) = (mesh, [.. bones.Transforms]);
    }
}
