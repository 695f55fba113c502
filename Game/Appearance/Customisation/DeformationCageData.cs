using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Quorvik.Graphics.MeshUtils;

/// <summary>The deformation cage: a coarse hull around a body, with its offsets for each shape that the body can take.</summary>
sealed class DeformationCageData
{
    [StructLayout(LayoutKind.Sequential)]
    public readonly record struct DeformOffset(Vector3 Position, Vector3 Normal, Vector3 Tangent);

    /// <summary>One offset for each vertex of the cage.</summary>
    public readonly record struct DeformShape(string Name, DeformOffset[] OffsetData);

    readonly ConditionalWeakTable<MeshData, BvhMeshLookup.TriangleMap[]> m_bound = [];
    /// <summary>Lazy, because several threads may bind meshes at the same time.</summary>
    readonly Lazy<BvhMeshLookup> m_lookup;

    public DeformationCageData() => m_lookup = new(MakeLookup);

    public required Vector3[] BasePositions { get; init; }
    public required Vector3[] BaseNormals { get; init; }
    public required ushort[] BaseTriangles { get; init; }
    public DeformShape[] DeformShapes { get; init; } = [];
    /// <summary>Nodes from BvhBuilder; when empty, they are built at the first use.</summary>
    public BvhMeshLookup.BvhNode[] BvhNodes { get; init; } = [];

    BvhMeshLookup MakeLookup() => BvhNodes.Length > 0 ? new(BvhNodes, BasePositions, BaseNormals, BaseTriangles)
        : new(BasePositions, BaseNormals, BaseTriangles);

    /// <summary>For each vertex of a mesh, the cage triangle that it follows. Computed once for each mesh, on any thread.</summary>
    public BvhMeshLookup.TriangleMap[] Bind(MeshData mesh) => m_bound.GetValue(mesh, mesh =>
        m_lookup.Value.FindNearestTriangles(MeshDataUtils.GetReadOnlyVertexDataSlice<Vector3>(mesh, VertexAttribute.Position)));

    public bool IsBound(MeshData mesh) => m_bound.TryGetValue(mesh, out _);
}
