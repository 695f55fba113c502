using Quorvik.Graphics.MeshUtils;

/// <summary>Another way to bind points to the triangles of a cage: it looks only at those whose corners are nearest.</summary>
sealed class FastMeshLookup
{
    /// <summary>Corners that are looked at for each point.</summary>
    const int Nearest = 16;
    /// <summary>Where a cage has fewer corners than that.</summary>
    const int NoCorner = -1;

    readonly KdTree m_neighbourContainer = new();
    readonly Vector3[] m_vertices, m_normals;
    readonly ushort[] m_triangles;

    public FastMeshLookup(Vector3[] vertices, Vector3[] normals, ushort[] triangles)
    {
        (m_vertices, m_normals, m_triangles) = (vertices, normals, triangles);
        var corners = new Vector3[triangles.Length];
        RunAll(new BuildTriangleCornerPoints(vertices, triangles, corners), corners.Length);
        m_neighbourContainer.Build(corners);
    }

    public BvhMeshLookup.TriangleMap[] FindNearestTriangles(VertexSlice<Vector3> points)
    {
        int[] corners = new int[points.Length * Nearest];
        var result = new BvhMeshLookup.TriangleMap[points.Length];
        RunAll(new QueryKNearestBatchJob(m_neighbourContainer, points, corners, Nearest), points.Length);
        RunAll(new BuildNearestTriangleLookupMapJob(m_vertices, m_normals, m_triangles, corners, points, result), points.Length);
        return result;
    }

    static void RunAll<TJob>(TJob job, int count) where TJob : struct, IWork => Jobs.For(ref job, count, Math.Max(1, count / 32));

    /// <summary>A corner is there once for each of its triangles.</summary>
    readonly struct BuildTriangleCornerPoints(Vector3[] vertices, ushort[] triangles, Vector3[] result) : IWork
    {
        public void Run(int from, int to)
        {
            for (int i = from; i < to; i++) result[i] = vertices[triangles[i]];
        }
    }

    readonly struct QueryKNearestBatchJob(KdTree container, VertexSlice<Vector3> queryPositions, int[] results, int k) : IWork
    {
        public void Run(int from, int to)
        {
            for (int i = from; i < to; i++)
            {
                var found = results.AsSpan(i * k, k);
                found[container.Nearest(queryPositions[i], found)..].Fill(NoCorner);
            }
        }
    }

    readonly struct BuildNearestTriangleLookupMapJob(Vector3[] vertices, Vector3[] normals, ushort[] triangles,
        int[] nearestTriangleIndices, VertexSlice<Vector3> points, BvhMeshLookup.TriangleMap[] result) : IWork
    {
        public void Run(int from, int to)
        {
            for (int i = from; i < to; i++) result[i] = Best(points[i], nearestTriangleIndices.AsSpan(i * Nearest, Nearest));
        }

        BvhMeshLookup.TriangleMap Best(Vector3 at, ReadOnlySpan<int> corners)
        {
            BvhMeshLookup.TriangleMap found = default;
            float best = float.PositiveInfinity;
            foreach (int corner in corners)
            {
                if (corner == NoCorner) break;
                int first = corner / 3 * 3;
                ushort a = triangles[first], b = triangles[first + 1], c = triangles[first + 2];
                var slid = new Triangle(vertices[a], vertices[b], vertices[c]).SlidTo(at, normals[a], normals[b], normals[c]);
                var weights = slid.Nearest(at);
                float away = Vector3.DistanceSquared(slid.At(weights), at);
                if (!(away < best)) continue;
                (best, found) = (away, new(a, b, c, weights.X, weights.Y, weights.Z));
            }
            return found;
        }
    }
}
