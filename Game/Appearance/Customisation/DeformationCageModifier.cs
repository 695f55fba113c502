using Quorvik.Core;
using Quorvik.Graphics.MeshUtils;

/// <summary>Deforms a mesh to the shape of the body: each vertex follows the nearest triangle of the body's cage.</summary>
sealed class DeformationCageModifier(DeformationCageData cageData) : IMeshModifier
{
    /// <summary>How strongly a shape is applied.</summary>
    public readonly record struct ShapeWeight(string ShapeName, float Weight);

    public DeformationCageData CageData => cageData;

    /// <summary>Read at each use. When a shape is listed twice, its weights add up.</summary>
    public IReadOnlyList<ShapeWeight>? ShapeWeights { get; set; }

    /// <summary>Returns -1 when there is no such shape.</summary>
    public int FindShapeIndex(string name) => Array.FindIndex(cageData.DeformShapes, shape => shape.Name == name);

    public void Modify(MeshData srcMeshData, MeshData destMeshData, VertexAttributeMapping vertexAttributeMapping)
    {
        if (ShapeWeights.EmptyOrNull() || !vertexAttributeMapping.TryGetAttributeMap(VertexAttribute.Position, out _)) return;
        BvhMeshLookup.TriangleMap[]? bound = null;
        foreach (var (name, weight) in ShapeWeights)
        {
            int shape = FindShapeIndex(name);
            // The default shape needs no deformation.
            if (shape < 0 || weight == 0) continue;
            bound ??= cageData.Bind(srcMeshData);
            var job = new ComputeDeformationBvhJob(weight, bound, cageData.DeformShapes[shape].OffsetData, srcMeshData, destMeshData);
            Jobs.For(ref job, bound.Length, Math.Max(1, bound.Length / 32));
        }
    }

    readonly struct ComputeDeformationBvhJob(float globalWeight, BvhMeshLookup.TriangleMap[] vertexWeights,
        DeformationCageData.DeformOffset[] deformShapeData, MeshData source, MeshData dest) : IWork
    {
        readonly VertexSlice<Vector3>
            m_pos = MeshDataUtils.FindVertexDataSlice<Vector3>(dest, VertexAttribute.Position),
            m_norm = MeshDataUtils.FindVertexDataSlice<Vector3>(dest, VertexAttribute.Normal),
            m_tangent = MeshDataUtils.FindVertexDataSlice<Vector3>(dest, VertexAttribute.Tangent);
        /// <summary>The red channel tells how soft the mesh is at a vertex.</summary>
        readonly VertexSlice<Colour32> m_colours = MeshDataUtils.FindVertexDataSlice<Colour32>(source, VertexAttribute.Colour);

        public void Run(int from, int to)
        {
            for (int v = from; v < to; v++)
            {
                float weight = m_colours.IsEmpty ? globalWeight : globalWeight * m_colours[v].R / 255;
                if (weight == 0) continue;
                ref readonly var map = ref vertexWeights[v];
                ref readonly var a = ref deformShapeData[map.Vert0];
                ref readonly var b = ref deformShapeData[map.Vert1];
                ref readonly var c = ref deformShapeData[map.Vert2];
                float wa = weight * map.Weight0, wb = weight * map.Weight1, wc = weight * map.Weight2;
                m_pos[v] += wa * a.Position + wb * b.Position + wc * c.Position;
                if (!m_norm.IsEmpty) m_norm[v] += wa * a.Normal + wb * b.Normal + wc * c.Normal;
                if (!m_tangent.IsEmpty) m_tangent[v] += wa * a.Tangent + wb * b.Tangent + wc * c.Tangent;
            }
        }
    }
}
