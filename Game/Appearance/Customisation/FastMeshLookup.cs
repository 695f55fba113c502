using Quorvik.Graphics.MeshUtils;

/// <summary>
/// An alternative way to bind points to the triangles of a cage, which only tests the triangles at the nearest corners. This game doesn't
/// use it.
/// </summary>
sealed class FastMeshLookup
{
    /// <summary>How many corners are tested for each point.</summary>
    const int Nearest = 16;
    /// <summary>Fills the list when the cage has fewer corners.</summary>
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

    /// <summary>Lists each corner once for every triangle that it belongs to.</summary>
    readonly record struct BuildTriangleCornerPoints(Vector3[] Vertices, ushort[] Triangles, Vector3[] Result) : IWork
    {
        public void Run(int from, int to)
        {
            for (int i = from; i < to; i++) Result[i] = Vertices[Triangles[i]];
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

    readonly record struct BuildNearestTriangleLookupMapJob(Vector3[] Vertices, Vector3[] Normals, ushort[] Triangles,
        int[] NearestTriangleIndices, VertexSlice<Vector3> Points, BvhMeshLookup.TriangleMap[] Result) : IWork
    {
        public void Run(int from, int to)
        {
            for (int i = from; i < to; i++) Result[i] = Best(Points[i], NearestTriangleIndices.AsSpan(i * Nearest, Nearest));
        }

        BvhMeshLookup.TriangleMap Best(Vector3 at, ReadOnlySpan<int> corners)
        {
            BvhMeshLookup.TriangleMap found = default;
            float best = float.PositiveInfinity;
            foreach (int corner in corners)
            {
                if (corner == NoCorner) break;
                int first = corner / 3 * 3;
                ushort a = Triangles[first], b = Triangles[first + 1], c = Triangles[first + 2];
                var slid = new Triangle(Vertices[a], Vertices[b], Vertices[c]).SlidTo(at, Normals[a], Normals[b], Normals[c]);
                var weights = slid.Nearest(at);
                float away = Vector3.DistanceSquared(slid.At(weights), at);
                if (!(away < best)) continue;
                (best, found) = (away, new(a, b, c, weights.X, weights.Y, weights.Z));
            }
            return found;
        }
    }
}
