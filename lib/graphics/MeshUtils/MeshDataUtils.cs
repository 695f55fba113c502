namespace Quorvik.Graphics.MeshUtils;

/// <summary>Access to the vertices of a mesh by attribute.</summary>
public static class MeshDataUtils
{
    const int Batches = 32, LeastBatch = 256;

    public static VertexSlice<T> GetReadOnlyVertexDataSlice<T>(MeshData meshData, VertexAttribute attribute) where T : unmanaged =>
        GetWritableVertexDataSlice<T>(meshData, attribute);

    public static VertexSlice<T> GetWritableVertexDataSlice<T>(MeshData meshData, VertexAttribute attribute) where T : unmanaged =>
        Slice<T>(meshData, meshData.GetVertexAttribute(attribute).Stream, meshData.GetVertexAttributeOffset(attribute));

    /// <summary>Empty if the mesh doesn't have the attribute.</summary>
    public static VertexSlice<T> FindVertexDataSlice<T>(MeshData meshData, VertexAttribute attribute) where T : unmanaged =>
        meshData.HasVertexAttribute(attribute) ? GetWritableVertexDataSlice<T>(meshData, attribute) : default;

    public static VertexSlice<T> GetSourceVertexDataSlice<T>(MeshData srcMeshData, VertexAttributeMap map) where T : unmanaged =>
        Slice<T>(srcMeshData, map.SrcStream, map.SrcByteOffset);

    public static VertexSlice<T> GetDestVertexDataSlice<T>(MeshData destMeshData, VertexAttributeMap map) where T : unmanaged =>
        Slice<T>(destMeshData, map.DestStream, map.DestByteOffset);

    static VertexSlice<T> Slice<T>(MeshData meshData, int stream, int offset) where T : unmanaged =>
        new(meshData.GetVertexData(stream), offset, meshData.GetVertexBufferStride(stream), meshData.VertexCount);

    /// <summary>The bounds of all positions, ignoring NaN.</summary>
    public static Bounds ComputeLocalBounds(MeshData meshData) =>
        meshData.VertexCount == 0 ? default : new ComputeLocalBoundsJob(meshData).Compute();

    readonly struct ComputeLocalBoundsJob : IWork
    {
        readonly VertexSlice<Vector3> m_pos;
        readonly int m_verticesPerBatch;
        readonly Bounds[] m_result;

        public ComputeLocalBoundsJob(MeshData meshData)
        {
            m_pos = GetReadOnlyVertexDataSlice<Vector3>(meshData, VertexAttribute.Position);
            m_verticesPerBatch = Math.Max(LeastBatch, m_pos.Length / Batches);
            m_result = new Bounds[(m_pos.Length - 1) / m_verticesPerBatch + 1];
        }

        public Bounds Compute()
        {
            var job = this;
            Jobs.For(ref job, m_pos.Length, m_verticesPerBatch);
            var all = m_result[0];
            foreach (var one in m_result) all = new(Least(all.Min, one.Min), Most(all.Max, one.Max));
            return all;
        }

        public void Run(int from, int to)
        {
            // If the loop is not run in parallel, it gets the whole range at once.
            for (int start = from; start < to; start += m_verticesPerBatch)
            {
                var (min, max) = (m_pos[start], m_pos[start]);
                for (int i = start + 1; i < Math.Min(to, start + m_verticesPerBatch); i++)
                    (min, max) = (Least(min, m_pos[i]), Most(max, m_pos[i]));
                m_result[start / m_verticesPerBatch] = new(min, max);
            }
        }

        static Vector3 Least(Vector3 a, Vector3 b) => Vector3.MinNumber(a, b);
        static Vector3 Most(Vector3 a, Vector3 b) => Vector3.MaxNumber(a, b);
    }
}
