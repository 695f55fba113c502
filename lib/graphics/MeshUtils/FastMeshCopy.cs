namespace Quorvik.Graphics.MeshUtils;

/// <summary>Changes a copy of a mesh.</summary>
public interface IMeshModifier
{
    /// <summary>The copy already contains the values of the source.</summary>
    void Modify(MeshData srcMeshData, MeshData destMeshData, VertexAttributeMapping vertexAttributeMapping);
}

/// <summary>Copies a mesh into an existing one, and applies modifiers to the copy.</summary>
public sealed class FastMeshCopy
{
    IMeshModifier[]? m_meshModifiers;

    /// <summary>The modifiers are applied in this order to every copy.</summary>
    public void SetModifiers(IMeshModifier[]? meshModifiers) => m_meshModifiers = meshModifiers;

    public void BakeMesh(Mesh srcMesh, Mesh destMesh, VertexAttribute[] allowedVertexAttributes)
    {
        using var written = new MeshData(isBorrowed: true);
        BakeMesh(MeshData.Of(srcMesh), written, allowedVertexAttributes);
        written.WriteTo(destMesh, withWeights: !srcMesh.Weights.IsEmpty);
        srcMesh.Weights.CopyTo(destMesh.Weights);
        (destMesh.Bones, destMesh.BindPoses) = (srcMesh.Bones, srcMesh.BindPoses);
        destMesh.Bounds = MeshDataUtils.ComputeLocalBounds(written);
        destMesh.Apply();
    }

    public void BakeMesh(MeshData srcMeshData, MeshData destMeshData, VertexAttribute[] allowedVertexAttributes)
    {
        var mapping = new VertexAttributeMapping(srcMeshData, allowedVertexAttributes);
        destMeshData.SetVertexBufferParams(srcMeshData.VertexCount, mapping.FinalVertexAttributeDescriptors);
        foreach (var map in mapping.AttributeMaps)
            Strided.Copy(srcMeshData.At(map.VertexAttribute, 0), destMeshData.At(map.VertexAttribute, 0), map.SrcByteSize,
                srcMeshData.VertexCount);
        CopyIndices(srcMeshData, destMeshData);
        foreach (var modifier in m_meshModifiers ?? []) modifier.Modify(srcMeshData, destMeshData, mapping);
    }

    static void CopyIndices(MeshData srcMeshData, MeshData destMeshData)
    {
        destMeshData.SubMeshes.Clear();
        destMeshData.SubMeshes.AddRange(srcMeshData.SubMeshes);
        destMeshData.SetIndexBufferParams(srcMeshData.SubMeshes.Sum(part => part.IndexCount), srcMeshData.IndexFormat);
        var indices = destMeshData.GetIndexData<byte>();
        srcMeshData.GetIndexData<byte>()[..indices.Length].CopyTo(indices);
    }
}
