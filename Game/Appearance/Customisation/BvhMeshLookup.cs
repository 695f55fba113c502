using System.Runtime.InteropServices;
using Quorvik.Core.Logging;
using Quorvik.Graphics.MeshUtils;

/// <summary>
/// Finds the triangle of a small mesh that is nearest to a point, either in space (to bind clothes to a body) or seen from above (for
/// positions on a map).
/// </summary>
readonly struct BvhMeshLookup
{
    const int StackSize = 64;

    readonly BvhNode[] m_nodes;
    readonly Vector3[] m_vertices, m_normals;
    readonly ushort[] m_triangles;

    /// <summary>
    /// A box around triangles. The first node contains all; each node is followed by its left child, then by its right one.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    public readonly record struct BvhNode(Vector3 BoundsMin, int LeftChild, Vector3 BoundsMax, int RightChildOrTriangle)
    {
        public const int Leaf = -1;
        public bool IsLeaf => LeftChild == Leaf;
    }

    /// <summary>
    /// The corners of a triangle and their barycentric weights at a point. Negative weights mean that the point is outside.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    public readonly record struct TriangleMap(ushort Vert0, ushort Vert1, ushort Vert2, float Weight0, float Weight1, float Weight2);

    static readonly TriangleMap s_nothing = new(0, 0, 0, -1, 0, 0);

    /// <param name="cachedNodes">Nodes that BvhBuilder has built.</param>
    public BvhMeshLookup(BvhNode[] cachedNodes, Vector3[] vertices, Vector3[] normals, ushort[] triangles) =>
        (m_nodes, m_vertices, m_normals, m_triangles) = (cachedNodes, vertices, normals, triangles);

    /// <summary>For searches from above only (FindNearestTriangleXZ).</summary>
    public BvhMeshLookup(BvhNode[] cachedNodes, Vector3[] vertices, ushort[] triangles) : this(cachedNodes, vertices, [], triangles) { }

    public BvhMeshLookup(Vector3[] vertices, Vector3[] normals, ushort[] triangles) : this([], vertices, normals, triangles)
    {
        using var stopwatch = new StopwatchLog("BvhMeshLookup.Build");
        m_nodes = BvhBuilder.Build(vertices, triangles, BvhBuilder.Strategy.MedianSplit);
    }

    public bool IsValid => m_nodes is { Length: > 0 };

    /// <summary>Finds a triangle for each point: one that is near and that lies below the point along the normals of its corners.</summary>
    public TriangleMap[] FindNearestTriangles(VertexSlice<Vector3> points)
    {
        if (!IsValid) throw new InvalidOperationException("There are no triangles to look for.");
        var result = new TriangleMap[points.Length];
        var job = new FindNearestTriangleJob(this, points, result);
        Jobs.For(ref job, points.Length, Math.Max(1, points.Length / 32));
        return result;
    }

    /// <summary>Ignores the height of the point. When there are no triangles, the first weight is -1.</summary>
    public TriangleMap FindNearestTriangleXZ(Vector3 point)
    {
        if (!IsValid) return s_nothing;
        Span<int> stack = stackalloc int[StackSize];
        int open = 1, nearest = -1;
        stack[0] = 0;
        var at = Flat(point);
        float best = float.PositiveInfinity;
        while (open > 0)
        {
            ref readonly var node = ref m_nodes[stack[--open]];
            if (best <= AwayXZ(node, at)) continue;
            if (node.IsLeaf)
            {
                float distance = DistanceXZ(node.RightChildOrTriangle, at);
                if (distance < best) (best, nearest) = (distance, node.RightChildOrTriangle);
                continue;
            }
            int left = node.LeftChild, right = node.RightChildOrTriangle;
            bool leftIsNearer = AwayXZ(m_nodes[left], at) < AwayXZ(m_nodes[right], at);
            stack[open++] = leftIsNearer ? right : left;
            stack[open++] = leftIsNearer ? left : right;
        }
        return nearest < 0 ? s_nothing : Map(nearest, WeightsXZ(nearest, at) ?? Vector3.UnitX);
    }

    static Vector2 Flat(Vector3 p) => new(p.X, p.Z);

    static float AwayXZ(in BvhNode node, Vector2 at) =>
        Vector2.Max(Vector2.Max(Flat(node.BoundsMin) - at, at - Flat(node.BoundsMax)), default).LengthSquared();

    float DistanceXZ(int triangle, Vector2 at)
    {
        Vector2 a = Flat(Corner(triangle, 0)), b = Flat(Corner(triangle, 1)), c = Flat(Corner(triangle, 2));
        if (WeightsXZ(triangle, at) is not { } weights) return (at - a).LengthSquared();
        if (weights.X < 0) return AwayFromEdge(b, c, at);
        if (weights.Y < 0) return AwayFromEdge(a, c, at);
        return weights.Z < 0 ? AwayFromEdge(a, b, at) : 0;
    }

    static float AwayFromEdge(Vector2 from, Vector2 to, Vector2 at)
    {
        var edge = to - from;
        float share = Vector2.Dot(at - from, edge) / edge.LengthSquared();
        return (from + edge * (float.IsFinite(share) ? Math.Clamp(share, 0, 1) : 1) - at).LengthSquared();
    }

    /// <summary>Null for a vertical triangle, which has no area when seen from above.</summary>
    Vector3? WeightsXZ(int triangle, Vector2 at)
    {
        var start = Flat(Corner(triangle, 0));
        Vector2 e0 = Flat(Corner(triangle, 1)) - start, e1 = Flat(Corner(triangle, 2)) - start, v = at - start;
        float s00 = e0.LengthSquared(), s11 = e1.LengthSquared(), s01 = Vector2.Dot(e0, e1), denominator = s00 * s11 - s01 * s01;
        if (MathF.Abs(denominator) < 1e-8f) return null;
        float w1 = (s11 * Vector2.Dot(v, e0) - s01 * Vector2.Dot(v, e1)) / denominator;
        float w2 = (s00 * Vector2.Dot(v, e1) - s01 * Vector2.Dot(v, e0)) / denominator;
        return new(1 - w1 - w2, w1, w2);
    }

    Vector3 Corner(int triangle, int corner) => m_vertices[m_triangles[triangle * 3 + corner]];

    TriangleMap Map(int triangle, Vector3 weights) =>
        new(m_triangles[triangle * 3], m_triangles[triangle * 3 + 1], m_triangles[triangle * 3 + 2], weights.X, weights.Y, weights.Z);

    readonly struct FindNearestTriangleJob(BvhMeshLookup lookup, VertexSlice<Vector3> points, TriangleMap[] result) : IWork
    {
        public void Run(int from, int to)
        {
            for (int i = from; i < to; i++) result[i] = Find(points[i]);
        }

        TriangleMap Find(Vector3 at)
        {
            Span<int> stack = stackalloc int[StackSize];
            int open = 1;
            stack[0] = 0;
            float reach = float.PositiveInfinity, best = float.PositiveInfinity;
            TriangleMap found = default;
            var nodes = lookup.m_nodes;
            while (open > 0)
            {
                ref readonly var node = ref nodes[stack[--open]];
                if (Away(node, at) >= reach) continue;
                if (node.IsLeaf)
                {
                    Evaluate(node.RightChildOrTriangle, at, ref reach, ref best, ref found);
                    continue;
                }
                int left = node.LeftChild, right = node.RightChildOrTriangle;
                bool leftIsNearer = Away(nodes[left], at) < Away(nodes[right], at);
                stack[open++] = leftIsNearer ? right : left;
                stack[open++] = leftIsNearer ? left : right;
            }
            return found;
        }

        static float Away(in BvhNode node, Vector3 at) =>
            Vector3.DistanceSquared(Vector3.Clamp(at, node.BoundsMin, node.BoundsMax), at);

        void Evaluate(int triangle, Vector3 at, ref float reach, ref float best, ref TriangleMap found)
        {
            var corners = new Triangle(lookup.Corner(triangle, 0), lookup.Corner(triangle, 1), lookup.Corner(triangle, 2));
            float away = Vector3.DistanceSquared(corners.At(corners.IsFlat ? Vector3.UnitX : corners.Nearest(at)), at);
            reach = MathF.Min(reach, away);
            var slid = corners.SlidTo(at, lookup.Normal(triangle, 0), lookup.Normal(triangle, 1), lookup.Normal(triangle, 2));
            var weights = slid.Nearest(at);
            float both = away + Vector3.DistanceSquared(slid.At(weights), at);
            if (!(both < best)) return;
            best = both;
            found = lookup.Map(triangle, weights);
        }
    }

    Vector3 Normal(int triangle, int corner) => m_normals[m_triangles[triangle * 3 + corner]];
}
