using System.Buffers;
using static Quorvik.Graphics.MeshUtils.FastMeshCombiner;

namespace Quorvik.Graphics.MeshUtils;

/// <summary>
/// Assigns the vertices to the bones of the combined mesh, and adapts their positions to the bind poses of these bones.
/// </summary>
partial class FastSkinnedMeshCombiner
{
    static BoneTable ComputeBoneAndBindPoseRemapping(CombineSkinnedMeshDataInstance[] instances, CombineResultMapping[] mappings,
        MeshData destMeshData, BoneWeights[] destBoneWeights)
    {
        var bones = new BoneTable();
        var remapData = new List<MeshBoneRemapData>(instances.Length);
        try
        {
            foreach (var instance in instances) remapData.Add(bones.Remap(instance));
            ReadOnlyMeshBoneRemapData[] forJobs = [.. remapData.Zip(instances, static (data, instance) =>
                new ReadOnlyMeshBoneRemapData(data, instance.Mesh))];
            var bonesPerVertex = Array.ConvertAll(instances, static instance => new SrcMeshToBonesPerVertexPtr(instance.Mesh));
            var weights = new MappingBoneWeightData[mappings.Length];
            new InitBoneWeightRemapJob(mappings, bonesPerVertex, weights).Run();
            var numbers = new RemapBoneWeightsJob(mappings, weights, forJobs, destBoneWeights);
            Jobs.For(ref numbers, mappings.Length, 2);
            var places = new RemapBindPoseJob(mappings, weights, forJobs, bonesPerVertex,
                MeshDataUtils.FindVertexDataSlice<Vector3>(destMeshData, VertexAttribute.Position),
                MeshDataUtils.FindVertexDataSlice<Vector3>(destMeshData, VertexAttribute.Normal),
                MeshDataUtils.FindVertexDataSlice<Vector3>(destMeshData, VertexAttribute.Tangent));
            Jobs.For(ref places, mappings.Length, 2);
            return bones;
        }
        finally
        {
            foreach (var one in remapData) one.Dispose();
        }
    }

    /// <summary>
    /// The bones of the combined mesh. The first mesh with a bone determines its bind pose. Bones are equal if their paths below the rig
    /// are.
    /// </summary>
    sealed class BoneTable
    {
        const int Rig = 0, Outside = -1;

        readonly Dictionary<(int Parent, string Name), int> m_places = [];
        readonly Dictionary<int, int> m_numbers = [];

        public List<SourceBone?> Bones { get; } = new(128);
        public List<Matrix4x4> BindPoses { get; } = new(128);

        public MeshBoneRemapData Remap(CombineSkinnedMeshDataInstance instance)
        {
            var poses = instance.Mesh.BindPoses;
            var remapData = new MeshBoneRemapData(poses.Length);
            for (int i = 0; i < poses.Length; i++)
            {
                // A renderer uses its root instead of a missing bone.
                var bone = i < instance.Bones.Length && instance.Bones[i] is { } own ? own : instance.RootTransform;
                int place = PlaceOf(bone, instance.RootTransform);
                if (place == Outside) Journal.Write(Severity.Error,
                    $"Invalid Setup! Source Bone {bone.Path} is not part of Source Rig {instance.RootTransform.Path}");
                if (!m_numbers.TryGetValue(place, out int number))
                {
                    m_numbers[place] = number = Bones.Count;
                    Bones.Add(place == Outside ? null : new(instance.RootTransform, bone));
                    BindPoses.Add(poses[i]);
                }
                remapData.SrcToDestBoneIndex[i] = number;
                remapData.RetargetBindPoseTransforms[i] =
                    BindPoses[number] == poses[i] ? Matrix4x4.Identity : poses[i] * Back(BindPoses[number]);
            }
            return remapData;
        }

        int PlaceOf(Transform? bone, Transform rig)
        {
            if (bone == null) return Outside;
            if (bone == rig) return Rig;
            int parent = PlaceOf(bone.Parent, rig);
            if (parent == Outside) return Outside;
            if (!m_places.TryGetValue((parent, bone.Owner.Name), out int place))
                m_places[(parent, bone.Owner.Name)] = place = m_places.Count + 1;
            return place;
        }

        static Matrix4x4 Back(Matrix4x4 pose) => Matrix4x4.Invert(pose, out var back) ? back : default;
    }

    /// <summary>Finds the bone with the same path in the other rig. If one is missing, it is copied with everything below it.</summary>
    static Transform FindOrCreateDestBones(Transform srcRig, Transform srcBone, Transform destRig)
    {
        if (srcBone == srcRig) return destRig;
        var parent = FindOrCreateDestBones(srcRig, srcBone.Parent!, destRig);
        return parent.Find(srcBone.Owner.Name) ?? srcBone.CopyTree(parent);
    }

    /// <summary>For each bone of a mesh, its number in the combined mesh, and the transform between the two bind poses.</summary>
    readonly struct MeshBoneRemapData(int bones) : IDisposable
    {
        readonly int[] m_numbers = ArrayPool<int>.Shared.Rent(bones);
        readonly Matrix4x4[] m_ways = ArrayPool<Matrix4x4>.Shared.Rent(bones);

        public Span<int> SrcToDestBoneIndex => m_numbers.AsSpan(0, bones);
        public Span<Matrix4x4> RetargetBindPoseTransforms => m_ways.AsSpan(0, bones);

        public void Dispose()
        {
            ArrayPool<int>.Shared.Return(m_numbers);
            ArrayPool<Matrix4x4>.Shared.Return(m_ways);
        }
    }

    /// <summary>The same data for jobs, with the bone weights of the mesh.</summary>
    readonly struct ReadOnlyMeshBoneRemapData(MeshBoneRemapData remapData, Mesh mesh)
    {
        public ReadOnlySpan<int> SrcToDestBoneIndexPtr => remapData.SrcToDestBoneIndex;
        public ReadOnlySpan<BoneWeights> SrcBoneWeightsPtr => mesh.Weights;
        public ReadOnlySpan<Matrix4x4> RetargetBindPoseTransformsPtr => remapData.RetargetBindPoseTransforms;
        /// <summary>True if no bind pose differs, which is nearly always the case for clothes that are worn together.</summary>
        public bool IsAtRest { get; } = !remapData.RetargetBindPoseTransforms.ContainsAnyExcept(Matrix4x4.Identity);
    }

    /// <summary>The number of bones that affect each vertex.</summary>
    readonly struct SrcMeshToBonesPerVertexPtr(Mesh mesh)
    {
        public bool IsEmpty => mesh.Weights.IsEmpty;

        public int this[int vertex] => mesh.Weights[vertex].Shares switch
        {
            { W: not 0 } => 4,
            { Z: not 0 } => 3,
            { Y: not 0 } => 2,
            _ => 1,
        };
    }

    /// <summary>The position of a part's weights in its mesh and in the combined one; the count is 0 if the mesh has no bones.</summary>
    readonly record struct MappingBoneWeightData(int SrcBoneWeightStart, int DestBoneWeightStart, int BoneWeightCount);

    readonly record struct InitBoneWeightRemapJob(CombineResultMapping[] CombineResultMappings,
        SrcMeshToBonesPerVertexPtr[] SrcMeshToBonesPerVertex, MappingBoneWeightData[] DestMappingBoneWeights)
    {
        public void Run()
        {
            for (int i = 0; i < CombineResultMappings.Length; i++)
            {
                ref readonly var mapping = ref CombineResultMappings[i];
                DestMappingBoneWeights[i] = new(mapping.SrcVertexStart, mapping.DestVertexStart,
                    SrcMeshToBonesPerVertex[mapping.MeshID].IsEmpty ? 0 : mapping.VertexCount);
            }
        }
    }

    readonly record struct RemapBoneWeightsJob(CombineResultMapping[] CombineResultMappings, MappingBoneWeightData[] DestMappingBoneWeights,
        ReadOnlyMeshBoneRemapData[] MeshBoneRemapDataList, BoneWeights[] DestBoneWeights) : IWork
    {
        public void Run(int from, int to)
        {
            for (int i = from; i < to; i++)
            {
                ref readonly var mapping = ref CombineResultMappings[i];
                var (source, dest, count) = DestMappingBoneWeights[i];
                var weights = DestBoneWeights.AsSpan(dest, mapping.VertexCount);
                if (count == 0)
                {
                    weights.Clear();
                    continue;
                }
                var own = MeshBoneRemapDataList[mapping.MeshID].SrcBoneWeightsPtr.Slice(source, count);
                var numbers = MeshBoneRemapDataList[mapping.MeshID].SrcToDestBoneIndexPtr;
                for (int v = 0; v < own.Length; v++)
                    weights[v] = new((ushort)numbers[own[v].A], (ushort)numbers[own[v].B], (ushort)numbers[own[v].C],
                        (ushort)numbers[own[v].D], own[v].Shares);
            }
        }
    }

    readonly record struct RemapBindPoseJob(CombineResultMapping[] CombineResultMappings, MappingBoneWeightData[] DestMappingBoneWeights,
        ReadOnlyMeshBoneRemapData[] MeshBoneRemapDataList, SrcMeshToBonesPerVertexPtr[] SrcMeshToBonesPerVertex,
        VertexSlice<Vector3> DestPositions, VertexSlice<Vector3> DestNormals, VertexSlice<Vector3> DestTangents) : IWork
    {
        public void Run(int from, int to)
        {
            for (int i = from; i < to; i++)
            {
                int mesh = CombineResultMappings[i].MeshID;
                var remapData = MeshBoneRemapDataList[mesh];
                if (!remapData.IsAtRest) Move(DestMappingBoneWeights[i], remapData, SrcMeshToBonesPerVertex[mesh]);
            }
        }

        void Move(MappingBoneWeightData part, ReadOnlyMeshBoneRemapData remapData, SrcMeshToBonesPerVertexPtr bonesPerVertex)
        {
            var weights = remapData.SrcBoneWeightsPtr;
            for (int v = 0; v < part.BoneWeightCount; v++)
            {
                int source = part.SrcBoneWeightStart + v, dest = part.DestBoneWeightStart + v;
                var way = Mixed(weights[source], bonesPerVertex[source], remapData.RetargetBindPoseTransformsPtr);
                DestPositions[dest] = Vector3.Transform(DestPositions[dest], way);
                if (!DestNormals.IsEmpty) DestNormals[dest] = Vector3.TransformNormal(DestNormals[dest], way);
                if (!DestTangents.IsEmpty) DestTangents[dest] = Vector3.TransformNormal(DestTangents[dest], way);
            }
        }

        static Matrix4x4 Mixed(BoneWeights own, int bones, ReadOnlySpan<Matrix4x4> ways)
        {
            var mixed = ways[own.A] * own.Shares.X;
            if (bones > 1) mixed += ways[own.B] * own.Shares.Y;
            if (bones > 2) mixed += ways[own.C] * own.Shares.Z;
            return bones > 3 ? mixed + ways[own.D] * own.Shares.W : mixed;
        }
    }
}
