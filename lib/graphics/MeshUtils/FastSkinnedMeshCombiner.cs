using System.Buffers;
using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.Graphics.MeshUtils;

/// <summary>Makes one skinned mesh of several, each with a skeleton of its own; what nobody can see is left away.</summary>
public static class FastSkinnedMeshCombiner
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

    /// <summary>For each bone of one mesh its number in the new one, and the way from its pose of rest to that one's.</summary>
    readonly record struct MeshBoneRemapData(int[] SrcToDestBoneIndex, Matrix4x4[] RetargetBindPoseTransforms)
    {
        public bool Moves { get; } = !Array.TrueForAll(RetargetBindPoseTransforms, way => way.IsIdentity);
    }

    /// <summary>The new mesh's bones, each with the pose of rest that the first mesh gave it.</summary>
    sealed class BoneTable(Transform destRig)
    {
        public List<Transform?> Transforms { get; } = new(128);
        public List<Matrix4x4> BindPoses { get; } = new(128);

        public MeshBoneRemapData Remap(CombineSkinnedMeshDataInstance instance)
        {
            var poses = instance.Mesh.BindPoses;
            var (numbers, ways) = (new int[poses.Length], new Matrix4x4[poses.Length]);
            for (int i = 0; i < poses.Length; i++)
            {
                // A renderer takes its root for a bone that is missing.
                var source = i < instance.Bones.Length && instance.Bones[i] is { } own ? own : instance.RootTransform;
                var bone = FindOrCreateDestBones(instance.RootTransform, source, destRig);
                int number = Transforms.IndexOf(bone);
                if (number < 0)
                {
                    number = Transforms.Count;
                    Transforms.Add(bone);
                    BindPoses.Add(poses[i]);
                }
                numbers[i] = number;
                ways[i] = BindPoses[number] == poses[i] ? Matrix4x4.Identity : poses[i] * Back(BindPoses[number]);
            }
            return new(numbers, ways);
        }

        static Matrix4x4 Back(Matrix4x4 pose) => Matrix4x4.Invert(pose, out var back) ? back : default;
    }

    /// <summary>Follows the names from the rig down to the bone; what is missing on the way is copied with all below it.</summary>
    static Transform? FindOrCreateDestBones(Transform srcRig, Transform srcBone, Transform destRig)
    {
        using var chain = new ListPoolScope<Transform>();
        for (var bone = srcBone; bone != srcRig; bone = bone.Parent)
        {
            chain.List.Add(bone);
            if (bone.Parent != null) continue;
            Journal.Write(Severity.Error, $"Invalid Setup! Source Bone {srcBone.Path} is not part of Source Rig {srcRig.Path}");
            return null;
        }
        var found = destRig;
        for (int i = chain.List.Count - 1; i >= 0; i--) found = found.Find(chain.List[i].Owner.Name) ?? chain.List[i].CopyTree(found);
        return found;
    }

    /// <summary>Each corner gets the new numbers of its bones, and moves to where these would have held it.</summary>
    static BoneTable ComputeBoneAndBindPoseRemapping(CombineSkinnedMeshDataInstance[] instances,
        FastMeshCombiner.CombineResultMapping[] mappings, MeshData dest, BoneWeights[] destBoneWeights, Transform destRig)
    {
        var bones = new BoneTable(destRig);
        MeshBoneRemapData[] remapData = [.. instances.Select(bones.Remap)];
        var numbers = new RemapBoneWeightsJob(mappings, instances, remapData, destBoneWeights);
        Jobs.For(ref numbers, mappings.Length, 2);
        var places = new RemapBindPoseJob(mappings, instances, remapData, dest);
        Jobs.For(ref places, mappings.Length, 2);
        return bones;
    }

    /// <summary>Empty for a mesh that hangs on no bones.</summary>
    static ReadOnlySpan<BoneWeights> WeightsOf(CombineSkinnedMeshDataInstance[] instances,
        in FastMeshCombiner.CombineResultMapping mapping) =>
        instances[mapping.MeshID].Mesh.Weights is { IsEmpty: false } all ? all.Slice(mapping.SrcVertexStart, mapping.VertexCount) : [];

    readonly struct RemapBoneWeightsJob(FastMeshCombiner.CombineResultMapping[] mappings, CombineSkinnedMeshDataInstance[] instances,
        MeshBoneRemapData[] remapData, BoneWeights[] destBoneWeights) : IWork
    {
        public void Run(int from, int to)
        {
            foreach (ref readonly var mapping in mappings.AsSpan(from, to - from))
            {
                var own = WeightsOf(instances, mapping);
                var weights = destBoneWeights.AsSpan(mapping.DestVertexStart, mapping.VertexCount);
                int[] numbers = remapData[mapping.MeshID].SrcToDestBoneIndex;
                if (own.IsEmpty) weights.Clear();
                for (int v = 0; v < own.Length; v++)
                    weights[v] = new((ushort)numbers[own[v].A], (ushort)numbers[own[v].B], (ushort)numbers[own[v].C],
                        (ushort)numbers[own[v].D], own[v].Shares);
            }
        }
    }

    readonly struct RemapBindPoseJob(FastMeshCombiner.CombineResultMapping[] mappings, CombineSkinnedMeshDataInstance[] instances,
        MeshBoneRemapData[] remapData, MeshData dest) : IWork
    {
        public void Run(int from, int to)
        {
            foreach (ref readonly var mapping in mappings.AsSpan(from, to - from))
            {
                var remap = remapData[mapping.MeshID];
                if (!remap.Moves) continue;
                foreach (var attribute in (ReadOnlySpan<VertexAttribute>)[VertexAttribute.Position,
                    VertexAttribute.Normal, VertexAttribute.Tangent])
                    if (dest.HasVertexAttribute(attribute))
                        Move(attribute, mapping.DestVertexStart, WeightsOf(instances, mapping), remap.RetargetBindPoseTransforms);
            }
        }

        void Move(VertexAttribute attribute, int first, ReadOnlySpan<BoneWeights> own, Matrix4x4[] ways)
        {
            var values = MeshDataUtils.GetWritableVertexDataSlice<Vector3>(dest, attribute);
            for (int v = 0; v < own.Length; v++)
            {
                ref var value = ref values[first + v];
                var way = Mixed(own[v], ways);
                value = attribute == VertexAttribute.Position ? Vector3.Transform(value, way) : Vector3.TransformNormal(value, way);
            }
        }

        static Matrix4x4 Mixed(BoneWeights own, Matrix4x4[] ways) => ways[own.A] * own.Shares.X + ways[own.B] * own.Shares.Y
            + ways[own.C] * own.Shares.Z + ways[own.D] * own.Shares.W;
    }
}
