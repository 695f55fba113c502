using Quorvik.Graphics.MeshUtils;

/// <summary>Another way to bind points to the triangles of a cage: it looks only at those whose corners are nearest.</summary>
sealed class FastMeshLookup
{
    /// <summary>Corners that are looked at for each point.</summary>
    const int Nearest = 16;

    readonly KdTree m_neighbourContainer = new();
    readonly Vector3[] m_vertices, m_normals;
    readonly ushort[] m_triangles;

    public FastMeshLookup(Vector3[] vertices, Vector3[] normals, ushort[] triangles)
    {
        (m_vertices, m_normals, m_triangles) = (vertices, normals, triangles);
        // A corner is there once for each of its triangles.
        m_neighbourContainer.Build([.. triangles.Select(corner => vertices[corner])]);
    }

    public BvhMeshLookup.TriangleMap[] FindNearestTriangles(VertexSlice<Vector3> points)
    {
        var result = new BvhMeshLookup.TriangleMap[points.Length];
        var job = new BuildNearestTriangleLookupMapJob(this, points, result);
        Jobs.For(ref job, points.Length, Math.Max(1, points.Length / 32));
        return result;
    }

    readonly struct BuildNearestTriangleLookupMapJob(FastMeshLookup lookup, VertexSlice<Vector3> points, BvhMeshLookup.TriangleMap[] result)
        : IWork
    {
        public void Run(int from, int to)
        {
            Span<int> corners = stackalloc int[Nearest];
            for (int i = from; i < to; i++)
                result[i] = lookup.Best(points[i], corners[..lookup.m_neighbourContainer.Nearest(points[i], corners)]);
        }
    }

    BvhMeshLookup.TriangleMap Best(Vector3 at, ReadOnlySpan<int> corners)
    {
        BvhMeshLookup.TriangleMap found = default;
        float best = float.PositiveInfinity;
        foreach (int corner in corners)
        {
            int first = corner / 3 * 3;
            ushort a = m_triangles[first], b = m_triangles[first + 1], c = m_triangles[first + 2];
            var slid = new Triangle(m_vertices[a], m_vertices[b], m_vertices[c]).SlidTo(at, m_normals[a], m_normals[b], m_normals[c]);
            var weights = slid.Nearest(at);
            float away = Vector3.DistanceSquared(slid.At(weights), at);
            if (!(away < best)) continue;
            (best, found) = (away, new(a, b, c, weights.X, weights.Y, weights.Z));
        }
        return found;
    }
}
