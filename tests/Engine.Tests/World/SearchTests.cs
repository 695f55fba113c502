namespace Engine.Tests;

public sealed class SearchTests : IDisposable
{
    readonly TestApp m_app = new();
    readonly Random m_random = new(9);

    public void Dispose() => m_app.Dispose();

    [Fact]
    public void Search_trees_find_the_same_points_as_a_search_of_all_points()
    {
        var points = new Vector3[3000];
        for (int i = 0; i < points.Length; i++) points[i] = Any(50);
        var tree = new KdTree();
        tree.Build(points);
        Plane[] planes = [new(Vector3.UnitX, 10), new(Vector3.Normalize(new(-1, 0, 1)), 5)];
        Span<int> nearest = stackalloc int[7];
        for (int round = 0; round < 50; round++)
        {
            var at = Any(60);
            Assert.Equal(7, tree.Nearest(at, nearest));
            var distances = points.Select(point => Vector3.DistanceSquared(point, at)).Order().Take(7);
            Assert.Equal(distances, nearest.ToArray().Select(i => Vector3.DistanceSquared(points[i], at)));

            var inside = new List<int>();
            tree.Inside(planes, at, 30, inside);
            var expected = Enumerable.Range(0, points.Length)
                .Where(i => Vector3.Distance(points[i], at) <= 30 && planes.All(plane => Plane.DotCoordinate(plane, points[i]) >= 0));
            Assert.Equal(expected, inside.Order());
        }
        tree.Build(points.AsSpan(0, 3));
        Assert.Equal(3, tree.Nearest(default, nearest));
    }

    [Fact]
    public void A_triangle_tree_returns_the_weights_of_the_corners()
    {
        var tree = new TriangleTree();
        Assert.False(tree.Nearest(default, true, out _, out _));
        var corners = new Vector3[11 * 11];
        var triangles = new List<uint>();
        for (uint i = 0; i < corners.Length; i++)
        {
            corners[i] = new(i % 11, m_random.NextSingle() * 5, i / 11);
            if (i % 11 < 10 && i / 11 < 10) triangles.AddRange(i, i + 11, i + 1, i + 1, i + 11, i + 12);
        }
        tree.Build(corners, triangles.ToArray());
        for (int round = 0; round < 200; round++)
        {
            var at = new Vector3(m_random.NextSingle() * 14 - 2, m_random.NextSingle() * 100, m_random.NextSingle() * 14 - 2);
            bool isOutside = at.X is < 0 or > 10 || at.Z is < 0 or > 10;
            Assert.True(tree.Nearest(at, flat: true, out int triangle, out var weights));
            Assert.Equal(isOutside, MathF.Min(weights.X, MathF.Min(weights.Y, weights.Z)) < -1e-4f);
            var found = Weighed(triangle, weights);
            Assert.Equal(0, new Vector2(found.X - at.X, found.Z - at.Z).Length(), 1e-3f);

            tree.Nearest(at, flat: false, out triangle, out weights);
            float nearest = Enumerable.Range(0, triangles.Count / 3).Min(i => Away(i, at));
            Assert.Equal(nearest, Vector3.Distance(at, Weighed(triangle, weights)), 1e-3f);
        }

        float Away(int triangle, Vector3 at) =>
            Vector3.Distance(at, Closest.OnTriangle(Corner(triangle, 0), Corner(triangle, 1), Corner(triangle, 2), at));
        Vector3 Corner(int triangle, int corner) => corners[triangles[triangle * 3 + corner]];
        Vector3 Weighed(int triangle, Vector3 weights) =>
            Corner(triangle, 0) * weights.X + Corner(triangle, 1) * weights.Y + Corner(triangle, 2) * weights.Z;
    }

    [Fact]
    public void Parallel_loops_process_every_item_once_and_throw_errors_at_the_end()
    {
        for (int round = 0; round < 200; round++)
        {
            var counting = new Counting { Counts = new int[997] };
            Jobs.For(ref counting, 997, 10);
            Assert.All(counting.Counts, count => Assert.Equal(1, count));
        }
        var failing = new Counting { Counts = new int[1000], Fails = 500 };
        Assert.Equal("500", Assert.Throws<InvalidOperationException>(() => Jobs.For(ref failing, 1000, 10)).Message);
        Assert.Equal(991, failing.Counts.Sum());
    }

    Vector3 Any(float size) => new Vector3(m_random.NextSingle() - 0.5f, m_random.NextSingle() - 0.5f, m_random.NextSingle() - 0.5f) * size;

    struct Counting : IWork
    {
        public int[] Counts;
        public int Fails;

        public readonly void Run(int from, int to)
        {
            for (int i = from; i < to; i++)
            {
                Interlocked.Increment(ref Counts[i]);
                if (Fails > 0 && i == Fails) throw new InvalidOperationException($"{i}");
                // A parallel loop within a parallel loop runs on the same thread.
                var inner = new Nothing();
                if (i % 100 == 0) Jobs.For(ref inner, 100, 1);
            }
        }
    }

    struct Nothing : IWork
    {
        public readonly void Run(int from, int to) { }
    }
}
