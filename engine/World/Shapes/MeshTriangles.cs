namespace Engine;

/// <summary>Builds a tree with the triangles of all parts of a mesh.</summary>
static class MeshTriangles
{
    public static TriangleTree Tree(Mesh mesh)
    {
        var tree = new TriangleTree();
        tree.Build(mesh.Positions, Of(mesh));
        return tree;
    }

    static ReadOnlySpan<uint> Of(Mesh mesh)
    {
        if (mesh.SubMeshes.Count == 0) return mesh.Indices;
        var all = new List<uint>(mesh.Indices.Length);
        foreach (var part in mesh.SubMeshes)
            foreach (uint index in mesh.Indices.Slice(part.IndexStart, part.IndexCount)) all.Add(index + (uint)part.BaseVertex);
        return System.Runtime.InteropServices.CollectionsMarshal.AsSpan(all);
    }
}
