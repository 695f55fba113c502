/// <summary>Squares with a side of 1 m, for backgrounds and floors in studios.</summary>
static class StudioMeshes
{
    /// <summary>Upright; its front faces the negative z direction.</summary>
    public static Mesh Screen => field ??= Square(corner => new(corner, 0), -Vector3.UnitZ);
    /// <summary>Horizontal.</summary>
    public static Mesh Floor => field ??= Square(corner => new(corner.X, 0, corner.Y), Vector3.UnitY);

    static Mesh Square(Func<Vector2, Vector3> place, Vector3 normal)
    {
        var mesh = new Mesh();
        mesh.Resize(4, 6, VertexParts.Positions | VertexParts.Normals | VertexParts.Uv0 | VertexParts.Indices);
        for (int i = 0; i < 4; i++)
        {
            var corner = new Vector2(i & 1, i >> 1);
            (mesh.Positions[i], mesh.Normals[i], mesh.Uv(0)[i]) = (place(corner - new Vector2(0.5f)), normal, new(corner, 0, 0));
        }
        ((ReadOnlySpan<uint>)[0, 2, 1, 1, 2, 3]).CopyTo(mesh.Indices);
        mesh.FitBounds();
        mesh.Apply();
        return mesh;
    }
}
