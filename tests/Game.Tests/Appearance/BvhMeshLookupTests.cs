using Quorvik.Graphics.MeshUtils;

public class BvhMeshLookupTests
{
    static readonly BvhMeshLookup s_empty = new(Array.Empty<BvhMeshLookup.BvhNode>(), [], []);

    /// <summary>Creates a flat square from (0, 0) to (4, 4) with small waves, made of 32 triangles.</summary>
    internal static (Vector3[] Vertices, Vector3[] Normals, ushort[] Triangles) Sheet()
    {
        const int side = 5;
        Vector3[] vertices = [.. Enumerable.Range(0, side * side).Select(i => new Vector3(i % side, MathF.Sin(i) * 0.3f, i / side))];
        var triangles = new List<ushort>();
        for (int z = 0; z < side - 1; z++)
            for (int x = 0; x < side - 1; x++)
            {
                int i = z * side + x;
                foreach (int corner in (int[])[i, i + side, i + 1, i + 1, i + side, i + side + 1]) triangles.Add((ushort)corner);
            }
        return (vertices, [.. vertices.Select(_ => Vector3.UnitY)], [.. triangles]);
    }

    static BvhMeshLookup Lookup(BvhBuilder.Strategy strategy)
    {
        var (vertices, normals, triangles) = Sheet();
        return new(BvhBuilder.Build(vertices, triangles, strategy), vertices, normals, triangles);
    }

    static Vector3 At(BvhMeshLookup.TriangleMap map, Vector3[] vertices) =>
        vertices[map.Vert0] * map.Weight0 + vertices[map.Vert1] * map.Weight1 + vertices[map.Vert2] * map.Weight2;

    [Fact]
    public void The_tree_stores_each_node_before_its_left_and_right_child()
    {
        Vector3[] vertices = [.. Enumerable.Range(0, 12).Select(i => new Vector3(i / 3 * 2 + i % 3 * 0.5f, i % 3 == 1 ? 1 : 0, 0))];
        var nodes = BvhBuilder.Build(vertices, [.. Enumerable.Range(0, 12).Select(i => (ushort)i)], BvhBuilder.Strategy.MedianSplit);
        Assert.Equal([(1, 4), (2, 3), (-1, 0), (-1, 1), (5, 6), (-1, 2), (-1, 3)],
            nodes.Select(node => (node.LeftChild, node.RightChildOrTriangle)));
        Assert.Equal((Vector3.Zero, new Vector3(7, 1, 0)), (nodes[0].BoundsMin, nodes[0].BoundsMax));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Seen_from_above_every_point_is_found_in_its_triangle(int strategy)
    {
        var lookup = Lookup((BvhBuilder.Strategy)strategy);
        var vertices = Sheet().Vertices;
        for (float x = 0.1f; x < 4; x += 0.37f)
            for (float z = 0.1f; z < 4; z += 0.41f)
            {
                var map = lookup.FindNearestTriangleXZ(new(x, 50, z));
                Assert.True(map is { Weight0: >= 0, Weight1: >= 0, Weight2: >= 0 });
                Assert.Equal(0, Vector2.Distance(new(x, z), new(At(map, vertices).X, At(map, vertices).Z)), 3);
            }
        var outside = lookup.FindNearestTriangleXZ(new(-1, 0, 0.2f));
        Assert.True(outside.Weight0 < 0 || outside.Weight1 < 0 || outside.Weight2 < 0);
        Assert.Equal(0, outside.Vert0);
    }

    [Fact]
    public void An_empty_mesh_contains_no_point()
    {
        Assert.Equal(-1, s_empty.FindNearestTriangleXZ(default).Weight0);
        Assert.Equal(-1, default(BvhMeshLookup).FindNearestTriangleXZ(default).Weight0);
        Assert.Throws<InvalidOperationException>(() => s_empty.FindNearestTriangles(VertexSlice<Vector3>.Of([default])));
    }

    /// <summary>A point above the sheet belongs to the position straight below it, because the normals point up.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_point_above_a_sheet_is_assigned_to_the_position_below_it(int strategy)
    {
        var vertices = Sheet().Vertices;
        var random = new Random(4);
        Vector3[] points = [.. Enumerable.Range(0, 200).Select(_ => new Vector3(random.NextSingle() * 4, 0.35f, random.NextSingle() * 4))];
        var maps = Lookup((BvhBuilder.Strategy)strategy).FindNearestTriangles(VertexSlice<Vector3>.Of(points));
        for (int i = 0; i < points.Length; i++)
            Assert.True((At(maps[i], vertices) - points[i]) is { X: < 0.2f and > -0.2f, Z: < 0.2f and > -0.2f },
                $"{points[i]} {At(maps[i], vertices)}");
    }
}
