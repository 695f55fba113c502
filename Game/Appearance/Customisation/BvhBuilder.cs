/// <summary>Builds a bounding volume hierarchy (BVH) of triangles.</summary>
static class BvhBuilder
{
    const int Bins = 8;
    const float LeastExtent = 1.1920929e-7f;

    /// <summary>How a box is divided: by the surface area heuristic, or into two halves with the same number of triangles.</summary>
    public enum Strategy { SAH, MedianSplit }

    readonly record struct TriangleData(int TriangleIndex, Vector3 Centroid, Vector3 BoundsMin, Vector3 BoundsMax);

    public static BvhMeshLookup.BvhNode[] Build(Vector3[] vertices, ushort[] triangles, Strategy strategy)
    {
        if (triangles.Length < 3) return [];
        var all = new TriangleData[triangles.Length / 3];
        for (int t = 0; t < all.Length; t++)
        {
            Vector3 a = vertices[triangles[t * 3]], b = vertices[triangles[t * 3 + 1]], c = vertices[triangles[t * 3 + 2]];
            all[t] = new(t, (a + b + c) / 3, Vector3.Min(Vector3.Min(a, b), c), Vector3.Max(Vector3.Max(a, b), c));
        }
        var nodes = new List<BvhMeshLookup.BvhNode>(all.Length * 2);
        BuildRecursive(all, strategy, nodes);
        return [.. nodes];
    }

    static void BuildRecursive(Span<TriangleData> range, Strategy strategy, List<BvhMeshLookup.BvhNode> nodes)
    {
        int index = nodes.Count;
        nodes.Add(default);
        Vector3 min = range[0].BoundsMin, max = range[0].BoundsMax;
        foreach (ref readonly var triangle in range)
            (min, max) = (Vector3.Min(min, triangle.BoundsMin), Vector3.Max(max, triangle.BoundsMax));
        if (range.Length == 1)
        {
            nodes[index] = new(min, BvhMeshLookup.BvhNode.Leaf, max, range[0].TriangleIndex);
            return;
        }
        int leftCount = strategy == Strategy.SAH ? FindSahSplit(range, min, max) : SplitInHalf(range, max - min);
        int left = nodes.Count;
        BuildRecursive(range[..leftCount], strategy, nodes);
        int right = nodes.Count;
        BuildRecursive(range[leftCount..], strategy, nodes);
        nodes[index] = new(min, left, max, right);
    }

    static int SplitInHalf(Span<TriangleData> range, Vector3 size)
    {
        SortAlongAxis(range, size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2);
        return range.Length / 2;
    }

    /// <summary>The sort is stable, so that the same mesh always gives the same hierarchy.</summary>
    static void SortAlongAxis(Span<TriangleData> range, int axis)
    {
        var sorted = range.ToArray().OrderBy(triangle => triangle.Centroid[axis]).ToArray();
        sorted.CopyTo(range);
    }

    /// <summary>Counts triangles in bins along each axis, and splits where the expected cost of a search is lowest.</summary>
    static int FindSahSplit(Span<TriangleData> range, Vector3 min, Vector3 max)
    {
        int bestAxis = 0, bestCount = range.Length / 2;
        float bestCost = float.PositiveInfinity, whole = SurfaceArea(min, max);
        Span<Bin> bins = stackalloc Bin[Bins];
        for (int axis = 0; axis < 3; axis++)
        {
            float extent = max[axis] - min[axis];
            if (extent < LeastExtent) continue;
            bins.Fill(Bin.Empty);
            foreach (ref readonly var triangle in range)
            {
                float place = (triangle.Centroid[axis] - min[axis]) * Bins / extent;
                bins[float.IsFinite(place) ? Math.Clamp((int)place, 0, Bins - 1) : 0].Add(triangle);
            }
            for (int split = 1; split < Bins; split++)
            {
                Bin left = Bin.Sum(bins[..split]), right = Bin.Sum(bins[split..]);
                if (left.Count == 0 || right.Count == 0) continue;
                float cost = (left.Area * left.Count + right.Area * right.Count) / whole;
                if (cost < bestCost) (bestAxis, bestCount, bestCost) = (axis, left.Count, cost);
            }
        }
        SortAlongAxis(range, bestAxis);
        return bestCount;
    }

    static float SurfaceArea(Vector3 min, Vector3 max)
    {
        var e = max - min;
        return 2 * (e.X * e.Y + e.Y * e.Z + e.Z * e.X);
    }

    struct Bin
    {
        public static readonly Bin Empty = new() { m_min = new(float.PositiveInfinity), m_max = new(float.NegativeInfinity) };

        Vector3 m_min, m_max;

        public int Count { get; private set; }
        public readonly float Area => SurfaceArea(m_min, m_max);

        public void Add(in TriangleData triangle)
        {
            Count++;
            (m_min, m_max) = (Vector3.Min(m_min, triangle.BoundsMin), Vector3.Max(m_max, triangle.BoundsMax));
        }

        public static Bin Sum(ReadOnlySpan<Bin> bins)
        {
            var sum = Empty;
            foreach (var bin in bins)
            {
                sum.Count += bin.Count;
                (sum.m_min, sum.m_max) = (Vector3.Min(sum.m_min, bin.m_min), Vector3.Max(sum.m_max, bin.m_max));
            }
            return sum;
        }
    }
}
