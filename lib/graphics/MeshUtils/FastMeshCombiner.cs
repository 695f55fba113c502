using System.Runtime.InteropServices;
using Quorvik.Core.Logging;

namespace Quorvik.Graphics.MeshUtils;

/// <summary>Combines parts of several meshes into one mesh. Parts with the same material become one submesh.</summary>
public static class FastMeshCombiner
{
    /// <summary>The limit of 16-bit indices.</summary>
    const int MostVertices = 65536;

    /// <summary>One submesh, with ids for mesh and material that the caller chooses, and its transform.</summary>
    public readonly record struct CombineInstance(int MeshID, MeshData SrcMeshData, int SrcSubMeshIndex, int MaterialID,
        Matrix4x4 TransformMatrix) : IComparable<CombineInstance>
    {
        public CombineInstance(int meshID, MeshData srcMeshData, int srcSubMeshIndex, int materialID)
            : this(meshID, srcMeshData, srcSubMeshIndex, materialID, Matrix4x4.Identity) { }

        public int CompareTo(CombineInstance other) => MaterialID.CompareTo(other.MaterialID);
    }

    /// <summary>The position of a part in its mesh and in the combined one.</summary>
    public struct CombineResultMapping
    {
        public int MeshID;
        public MeshData SrcMeshData;
        public int SrcSubMeshIndex, MaterialID;
        public Matrix4x4 TransformMatrix;
        public int SrcBaseVertex, SrcVertexStart, SrcIndexStart;
        public int DestSubMeshIndex, DestBaseVertex, DestVertexStart, DestIndexStart;
        public int VertexCount, IndexCount;

        public static implicit operator CombineResultMapping(CombineInstance from) => new()
        {
            MeshID = from.MeshID, SrcMeshData = from.SrcMeshData, SrcSubMeshIndex = from.SrcSubMeshIndex, MaterialID = from.MaterialID,
            TransformMatrix = from.TransformMatrix,
        };
    }

    /// <summary>Sorts the instances by material, and returns the mappings in that order.</summary>
    /// <param name="destMaterialIDs">Receives the material of each submesh of the combined mesh.</param>
    public static CombineResultMapping[] Combine(CombineInstance[] combineInstances, MeshData destMeshData,
        List<int>? destMaterialIDs = null)
    {
        if (combineInstances.Length == 0) throw new ArgumentException("There is nothing to combine.", nameof(combineInstances));
        ValidateIndexFormats(combineInstances);
        using var stopwatch = new StopwatchLog("FastMeshCombiner.Combine() - CombineInstance", LogID.GRAPHIC);
        Array.Sort(combineInstances);
        var (mappings, vertices, indices) = ComputeSubMeshMapping(combineInstances);
        var descriptors = ValidateAndConstructVertexBufferParams(combineInstances);
        destMeshData.SetVertexBufferParams(vertices, descriptors);
        destMeshData.SetIndexBufferParams(indices, IndexFormat.UInt16);
        CopyVertexBuffer(mappings, destMeshData, descriptors);
        var transforms = new ApplyMatrixTransformJob(mappings, destMeshData);
        Jobs.For(ref transforms, mappings.Length, 2);
        var triangles = new CombineSubMeshIndicesJob(mappings, destMeshData);
        Jobs.For(ref triangles, mappings.Length, 2);
        SetDestSubMeshData(destMeshData, mappings);
        for (int i = 0; i < mappings.Length; i++)
            if (i == 0 || mappings[i].DestSubMeshIndex != mappings[i - 1].DestSubMeshIndex) destMaterialIDs?.Add(mappings[i].MaterialID);
        return mappings;
    }

    static void ValidateIndexFormats(CombineInstance[] instances)
    {
        for (int i = 0; i < instances.Length; i++)
            if (instances[i].SrcMeshData.IndexFormat != IndexFormat.UInt16)
                throw new ArgumentException("FastMeshCombiner only supports UInt16 index buffers. "
                    + $"Instance at index {i} (MeshID: {instances[i].MeshID}) uses UInt32.");
    }

    static (CombineResultMapping[] Mappings, int Vertices, int Indices) ComputeSubMeshMapping(CombineInstance[] instances)
    {
        var mappings = new CombineResultMapping[instances.Length];
        int vertices = 0, indices = 0, inSubMesh = 0;
        for (int i = 0; i < instances.Length; i++)
        {
            var part = instances[i].SrcMeshData.SubMeshes[instances[i].SrcSubMeshIndex];
            CombineResultMapping mapping = instances[i];
            (mapping.SrcBaseVertex, mapping.SrcVertexStart, mapping.SrcIndexStart) = (part.BaseVertex, part.FirstVertex, part.IndexStart);
            (mapping.VertexCount, mapping.IndexCount) = (part.VertexCount, part.IndexCount);
            (mapping.DestVertexStart, mapping.DestIndexStart) = (vertices, indices);
            if (i > 0 && mapping.MaterialID == mappings[i - 1].MaterialID && inSubMesh + part.VertexCount < MostVertices)
            {
                (mapping.DestSubMeshIndex, mapping.DestBaseVertex) = (mappings[i - 1].DestSubMeshIndex, mappings[i - 1].DestBaseVertex);
                inSubMesh += part.VertexCount;
            }
            else
            {
                (mapping.DestSubMeshIndex, mapping.DestBaseVertex) = (i == 0 ? 0 : mappings[i - 1].DestSubMeshIndex + 1, vertices);
                inSubMesh = part.VertexCount;
            }
            mappings[i] = mapping;
            vertices += part.VertexCount;
            indices += part.IndexCount;
        }
        return (mappings, vertices, indices);
    }

    /// <summary>Returns the vertex attributes that any of the meshes has.</summary>
    static VertexAttributeDescriptor[] ValidateAndConstructVertexBufferParams(CombineInstance[] instances)
    {
        var descriptors = new List<VertexAttributeDescriptor>(VertexAttributeMapping.ALL_ATTRIBUTES.Length);
        foreach (var instance in instances)
            foreach (var attribute in VertexAttributeMapping.ALL_ATTRIBUTES)
                if (instance.SrcMeshData.HasVertexAttribute(attribute))
                    AddAttributeOrFail(descriptors, instance.SrcMeshData.GetVertexAttribute(attribute));
        descriptors.Sort(VertexAttributeDescriptorComparer.s_comparer);
        return [.. descriptors];
    }

    static void AddAttributeOrFail(List<VertexAttributeDescriptor> descriptors, VertexAttributeDescriptor added)
    {
        int known = descriptors.FindIndex(descriptor => descriptor.Attribute == added.Attribute);
        if (known < 0) descriptors.Add(added);
        else if (descriptors[known] is var has && (has.Format, has.Dimension) != (added.Format, added.Dimension))
            throw new ArgumentException("Source meshes do not have matching vertex attributes!"
                + $" attribute: {added.Attribute}, format: {has.Format} vs {added.Format}, "
                + $"dimension: {has.Dimension} vs {added.Dimension}");
    }

    static void CopyVertexBuffer(CombineResultMapping[] mappings, MeshData destMeshData, VertexAttributeDescriptor[] descriptors)
    {
        foreach (ref readonly var mapping in mappings.AsSpan())
            foreach (var descriptor in descriptors)
            {
                if (mapping.VertexCount == 0) continue;
                int size = VertexAttributeUtils.GetByteSize(descriptor);
                var to = destMeshData.At(descriptor.Attribute, mapping.DestVertexStart);
                if (mapping.SrcMeshData.HasVertexAttribute(descriptor.Attribute))
                    Strided.Copy(mapping.SrcMeshData.At(descriptor.Attribute, mapping.SrcVertexStart), to, size, mapping.VertexCount);
                else if (Missing(descriptor) is { IsEmpty: false } value) Strided.Fill(value[..size], to, mapping.VertexCount);
            }
    }

    /// <summary>Default values for missing attributes: white for colours, otherwise zero.</summary>
    static ReadOnlySpan<byte> Missing(VertexAttributeDescriptor descriptor) => (descriptor.Attribute, descriptor.Format) switch
    {
        (VertexAttribute.Colour, VertexAttributeFormat.UInt8) => s_full,
        (VertexAttribute.Colour, VertexAttributeFormat.Float32) => MemoryMarshal.AsBytes(s_white.AsSpan()),
        _ => default,
    };

    static readonly byte[] s_full = [255, 255, 255, 255];
    static readonly float[] s_white = [1, 1, 1, 1];

    static void SetDestSubMeshData(MeshData destMeshData, CombineResultMapping[] mappings)
    {
        destMeshData.SubMeshes.Clear();
        foreach (var mapping in mappings)
        {
            if (mapping.DestSubMeshIndex == destMeshData.SubMeshes.Count)
                destMeshData.SubMeshes.Add(new(mapping.DestIndexStart, 0, mapping.DestBaseVertex, mapping.DestVertexStart));
            var part = destMeshData.SubMeshes[^1];
            destMeshData.SubMeshes[^1] = part with { IndexCount = part.IndexCount + mapping.IndexCount,
                VertexCount = part.VertexCount + mapping.VertexCount };
        }
    }

    readonly struct ApplyMatrixTransformJob(CombineResultMapping[] mapping, MeshData destMeshData) : IWork
    {
        public void Run(int from, int to)
        {
            for (int i = from; i < to; i++)
            {
                var place = mapping[i].TransformMatrix;
                if (place.IsIdentity) continue;
                foreach (var attribute in (ReadOnlySpan<VertexAttribute>)[VertexAttribute.Position,
                    VertexAttribute.Normal, VertexAttribute.Tangent])
                {
                    if (!destMeshData.HasVertexAttribute(attribute)) continue;
                    var values = MeshDataUtils.GetWritableVertexDataSlice<Vector3>(destMeshData, attribute);
                    for (int v = mapping[i].DestVertexStart; v < mapping[i].DestVertexStart + mapping[i].VertexCount; v++)
                        values[v] = attribute == VertexAttribute.Position ? Vector3.Transform(values[v], place)
                            : Vector3.TransformNormal(values[v], place);
                }
            }
        }
    }

    readonly struct CombineSubMeshIndicesJob(CombineResultMapping[] mapping, MeshData destMeshData) : IWork
    {
        public void Run(int from, int to)
        {
            var indices = destMeshData.GetIndexData<ushort>();
            foreach (ref readonly var part in mapping.AsSpan(from, to - from))
            {
                var source = part.SrcMeshData.GetIndexData<ushort>().Slice(part.SrcIndexStart, part.IndexCount);
                int shift = part.SrcBaseVertex - part.SrcVertexStart + part.DestVertexStart - part.DestBaseVertex;
                for (int i = 0; i < source.Length; i++) indices[part.DestIndexStart + i] = (ushort)(source[i] + shift);
            }
        }
    }
}
