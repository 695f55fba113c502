using System.Buffers;
using Quorvik.Core.Logging;

namespace Quorvik.Graphics.MeshUtils;

/// <summary>Combines several skinned meshes with their own skeletons into one, leaving out hidden parts.</summary>
public static partial class FastSkinnedMeshCombiner
{
    const int NoMaterial = -1;

    /// <summary>A mesh with its bones, and the root object of the skeleton.</summary>
    public readonly record struct CombineSkinnedMeshDataInstance(Transform RootTransform, Transform?[] Bones, Mesh Mesh, MeshData MeshData,
        IReadOnlyList<Material?>? Materials);

    /// <summary>The skeleton and the renderer of the combined mesh. If null, they are created.</summary>
    public record struct CombineSkinnedMeshInstance(Transform? RootTransform, SkinnedRenderer? Renderer);

    /// <summary>The bones of the combined mesh, and the material of each submesh.</summary>
    public readonly record struct CombinedSkinnedMesh(SourceBone?[] Bones, Material?[] Materials);

    /// <summary>A bone in the first mesh that has it, and the root of its skeleton.</summary>
    public readonly record struct SourceBone(Transform Rig, Transform Bone);

    /// <summary>Creates the combined mesh and assigns it to the renderer.</summary>
    public static void Combine(IReadOnlyList<CombineSkinnedMeshDataInstance> instances, ref CombineSkinnedMeshInstance dest)
    {
        var (root, renderer) = Destination(ref dest);
        var mesh = renderer.Mesh ?? new Mesh();
        var combined = Combine(instances, mesh);
        renderer.Mesh = mesh;
        renderer.Bones = Array.ConvertAll(combined.Bones, bone =>
            bone is { } found ? FindOrCreateDestBones(found.Rig, found.Bone, root) : null);
        renderer.Materials.Clear();
        renderer.Materials.AddRange(combined.Materials);
    }

    /// <summary>Only creates the mesh. Safe to call on any thread.</summary>
    public static CombinedSkinnedMesh Combine(IReadOnlyList<CombineSkinnedMeshDataInstance> instances, Mesh mesh)
    {
        if (instances.Count == 0) throw new ArgumentException("There is nothing to combine.", nameof(instances));
        using var stopwatch = new StopwatchLog("FastSkinnedMeshCombiner.Combine() - CombineSkinnedMeshDataInstance", LogID.GRAPHIC);
        var materials = new List<Material>();
        var used = new List<int>();
        var parts = Parts(instances, materials);
        using var combined = new MeshData(isBorrowed: true);
        var mappings = FastMeshCombiner.Combine(parts, combined, used);
        var weights = ArrayPool<BoneWeights>.Shared.Rent(combined.VertexCount);
        try
        {
            var bones = ComputeBoneAndBindPoseRemapping([.. instances], mappings, combined, weights);
            using var rest = CollapsedVertices.Drop(combined, weights, used);
            Write(rest ?? combined, weights, bones, mesh);
            return new([.. bones.Bones], [.. used.Select(number => number == NoMaterial ? null : materials[number])]);
        }
        finally
        {
            ArrayPool<BoneWeights>.Shared.Return(weights);
        }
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

    /// <summary>
    /// Materials are numbered in order of appearance. If there are fewer materials than submeshes, the last one is used for the rest.
    /// </summary>
    static FastMeshCombiner.CombineInstance[] Parts(IReadOnlyList<CombineSkinnedMeshDataInstance> instances, List<Material> materials)
    {
        var parts = new List<FastMeshCombiner.CombineInstance>();
        for (int i = 0; i < instances.Count; i++)
            for (int part = 0; part < instances[i].MeshData.SubMeshes.Count; part++)
            {
                int number = NoMaterial;
                if (instances[i].Materials is { Count: > 0 } own && own[Math.Min(part, own.Count - 1)] is { } material)
                {
                    number = materials.IndexOf(material);
                    if (number < 0)
                    {
                        number = materials.Count;
                        materials.Add(material);
                    }
                }
                parts.Add(new(i, instances[i].MeshData, part, number));
            }
        return [.. parts];
    }

    static void Write(MeshData combined, BoneWeights[] weights, BoneTable bones, Mesh mesh)
    {
        combined.WriteTo(mesh, withWeights: true);
        weights.AsSpan(0, combined.VertexCount).CopyTo(mesh.Weights);
        (mesh.Bones, mesh.BindPoses) = ([.. bones.Bones.Select(static bone => bone?.Bone.Owner.Name ?? "")], [.. bones.BindPoses]);
        mesh.Bounds = MeshDataUtils.ComputeLocalBounds(combined);
        mesh.Apply();
    }
}
