using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Quorvik.Graphics.MeshUtils;

/// <summary>A coarse hull around a body, and how it moves for every shape that the body can take.</summary>
sealed class DeformationCageData
{
    [StructLayout(LayoutKind.Sequential)]
    public readonly record struct DeformOffset(Vector3 Position, Vector3 Normal, Vector3 Tangent);

    /// <summary>One offset for each corner of the hull.</summary>
    public readonly record struct DeformShape(string Name, DeformOffset[] OffsetData);

    readonly ConditionalWeakTable<MeshData, BvhMeshLookup.TriangleMap[]> m_bound = [];
    /// <summary>Several meshes are bound at the same time.</summary>
    readonly Lazy<BvhMeshLookup> m_lookup;

    public DeformationCageData() => m_lookup = new(MakeLookup);

    public required Vector3[] BasePositions { get; init; }
    public required Vector3[] BaseNormals { get; init; }
    public required ushort[] BaseTriangles { get; init; }
    public DeformShape[] DeformShapes { get; init; } = [];
    /// <summary>Made by BvhBuilder; without them they are made at the first use.</summary>
    public BvhMeshLookup.BvhNode[] BvhNodes { get; init; } = [];

    BvhMeshLookup MakeLookup() => BvhNodes.Length > 0 ? new(BvhNodes, BasePositions, BaseNormals, BaseTriangles)
        : new(BasePositions, BaseNormals, BaseTriangles);

    /// <summary>The triangle that every vertex follows; found once for a mesh, on any thread.</summary>
    public BvhMeshLookup.TriangleMap[] Bind(MeshData mesh) => m_bound.GetValue(mesh, mesh =>
        m_lookup.Value.FindNearestTriangles(MeshDataUtils.GetReadOnlyVertexDataSlice<Vector3>(mesh, VertexAttribute.Position)));

    public bool IsBound(MeshData mesh) => m_bound.TryGetValue(mesh, out _);
}
