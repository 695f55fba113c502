using Quorvik.Graphics.MeshUtils;

/// <summary>Collapses hidden triangles. Caps, which close the hole of a cut, are only kept where something was removed.</summary>
sealed class CullingRegionModifier : IMeshModifier
{
    /// <summary>The region that a cap closes.</summary>
    const VertexAttribute Caps = VertexAttribute.TexCoord6;
    /// <summary>The region that a vertex belongs to.</summary>
    const VertexAttribute Regions = VertexAttribute.TexCoord7;

    public CullingRegions CullingMask { get; set; }

    public void Modify(MeshData srcMeshData, MeshData destMeshData, VertexAttributeMapping vertexAttributeMapping) =>
        Cull(destMeshData, CullingMask);

    public static void Cull(MeshData meshData, CullingRegions cullingMask)
    {
        var job = new ComputeCullingRegionJob(cullingMask, meshData);
        Jobs.For(ref job, meshData.VertexCount, Math.Max(1, meshData.VertexCount / 32));
    }

    readonly struct ComputeCullingRegionJob(CullingRegions cullingMask, MeshData meshData) : IWork
    {
        readonly VertexSlice<Vector3> m_pos = MeshDataUtils.GetWritableVertexDataSlice<Vector3>(meshData, VertexAttribute.Position);
        readonly VertexSlice<CullingRegions>
            m_capRegion = MeshDataUtils.FindVertexDataSlice<CullingRegions>(meshData, Caps),
            m_cullingRegion = MeshDataUtils.FindVertexDataSlice<CullingRegions>(meshData, Regions);

        public void Run(int from, int to)
        {
            for (int v = from; v < to; v++)
            {
                var region = m_cullingRegion.IsEmpty ? CullingRegions.None : m_cullingRegion[v];
                var cap = m_capRegion.IsEmpty ? CullingRegions.None : m_capRegion[v];
                if ((region & cullingMask) != 0 || cap != 0 && (cap & cullingMask) == 0) m_pos[v] = new(float.NaN);
            }
        }
    }
}
