namespace Engine.Tests;

public sealed class NavigationTests : IDisposable
{
    static readonly uint s_meadow = NavMesh.Areas("Meadow"), s_river = NavMesh.Areas("River"), s_trail = NavMesh.Areas("Trail");
    static readonly uint s_all = Layers.All;

    readonly TestApp m_app = new();
    readonly NavSource m_source = new();
    readonly List<Vector3> m_corners = [];

    public void Dispose() => m_app.Dispose();

    [Fact]
    public void The_nearest_point_of_an_area_is_found_within_the_given_distance()
    {
        Land(-50, -50, 100, 100);
        m_source.Volume(Box(new(35, 0, 0), new(10, 2, 100)), s_river);
        Build();
        Assert.False(NavMesh.Nearest(Vector3.Zero, 24, s_river, out _));
        Assert.True(NavMesh.Nearest(Vector3.Zero, 31, s_river, out var point));
        Assert.Equal(30, point.X, 0.3f);
        Assert.False(NavMesh.Nearest(new(0, 20, 0), 15, s_meadow, out _));
        Assert.True(NavMesh.Nearest(new(0, 20, 0), 21, s_meadow, out point));
        Assert.Equal(0, point.Length(), 0.1f);
    }

    [Fact]
    public void A_path_leads_around_a_wall_and_is_only_partial_towards_an_island()
    {
        Land(-50, -50, 100, 100);
        Land(80, -10, 20, 20);
        m_source.Volume(Box(new(0, 0, 0), new(60, 4, 1)), 0);
        Build();
        Assert.Equal(PathKind.Whole, NavMesh.Path(new(0, 0, -20), new(10, 0, 20), s_all, m_corners));
        Assert.InRange(m_corners.Count, 4, 6);
        AssertNear(new(0, 0, -20), m_corners[0]);
        AssertNear(new(10, 0, 20), m_corners[^1]);
        Assert.All(m_corners[1..^1], corner => Assert.Equal(30.6f, corner.X, 0.5f));

        Assert.Equal(PathKind.Partial, NavMesh.Path(Vector3.Zero with { Z = 5 }, new(90, 0, 5), s_all, m_corners));
        Assert.Equal(50 - 0.6f, m_corners[^1].X, 0.4f);
        Assert.Equal(PathKind.None, NavMesh.Path(new(0, 50, 0), Vector3.Zero, s_all, m_corners));
        Assert.Empty(m_corners);
    }

    [Fact]
    public void Paths_and_straight_lines_end_at_the_border_of_a_forbidden_area()
    {
        Land(-50, -50, 100, 100);
        m_source.Volume(Box(Vector3.Zero, new(200, 2, 6), 30), s_river);
        m_source.Volume(Box(new(20, 0, -11.5f), new(6, 2, 12), 30), s_trail);
        Build();
        uint dry = s_meadow | s_trail;
        Vector3 from = new(-10, 0, -20), to = new(-10, 0, 20);
        Assert.True(NavMesh.Edge(from, to, dry, out var edge));
        AssertNear(Vector3.Transform(-Vector3.UnitZ, Angles.Yaw(30)), edge.Normal, 0.15f);
        Assert.Equal(Vector3.Distance(from, edge.Point), edge.Distance, 0.1f);
        Assert.False(NavMesh.Edge(from, to, s_all, out _));

        Assert.Equal(PathKind.Whole, NavMesh.Path(from, to, dry, m_corners));
        Assert.Contains(m_corners, corner => corner.X > 15);
        Assert.Equal(PathKind.Partial, NavMesh.Path(from, to, s_meadow, m_corners));
        Assert.Equal(PathKind.Whole, NavMesh.Path(from, to, s_all, m_corners));
        Assert.Equal(2, m_corners.Count);
    }

    [Fact]
    public void Steep_ground_and_low_ceilings_are_excluded_and_bridges_are_above_the_ground()
    {
        Land(-40, -40, 80, 80);
        Plane(new(-4, 0, -30), new(-4, 4, -20), new(4, 4, -20), new(4, 0, -30));       // a ramp up to the bridge
        Plane(new(-4, 4, -20), new(-4, 4, 20), new(4, 4, 20), new(4, 4, -20));
        Plane(new(-4, 4, 20), new(-4, 0, 24), new(4, 0, 24), new(4, 4, 20));           // too steep
        Build();
        Assert.True(NavMesh.Nearest(new(0, 4, 0), 1, s_all, out var above));
        Assert.True(NavMesh.Nearest(new(0, 0, 0), 1, s_all, out var below));
        Assert.Equal(4, above.Y - below.Y, 0.2f);
        Assert.False(NavMesh.Edge(new(-20, 0, 0), new(20, 0, 0), s_all, out _));
        Assert.True(NavMesh.Edge(new(0, 4, 0), new(20, 4, 0), s_all, out _));

        Assert.Equal(PathKind.Whole, NavMesh.Path(new(0, 0, 0), new(0, 4, 15), s_all, m_corners));
        Assert.Contains(m_corners, corner => corner.Z < -27);
        Assert.Equal(PathKind.Whole, NavMesh.Path(new(0, 4, 15), new(0, 0, 30), s_all, m_corners));
        Assert.Contains(m_corners, corner => corner.Z < -27);
    }

    [Fact]
    public void Among_many_rocks_all_points_are_connected_and_every_build_gives_the_same_mesh()
    {
        var random = new Random(4);
        Land(-60, -60, 120, 120, hills: 2);
        for (int i = 0; i < 150; i++)
        {
            var at = new Vector3(random.Next(-55, 55), 0, random.Next(-55, 55));
            m_source.Volume(Box(at, new(1 + random.NextSingle() * 2, 20, 1 + random.NextSingle() * 4), random.Next(360)), 0);
        }
        var data = Build();
        Assert.Equal(Bytes(data), Bytes(m_source.Build(new())));
        Assert.Equal(Bytes(data), Bytes(Bundled(data)));

        int whole = 0;
        for (int i = 0; i < 300; i++)
        {
            Vector3 from = Somewhere(random), to = Somewhere(random);
            if (NavMesh.Path(from, to, s_all, m_corners) != PathKind.Whole) continue;
            whole++;
            AssertNear(from, m_corners[0]);
            float length = 0;
            for (int j = 0; j + 1 < m_corners.Count; j++)
            {
                length += Vector3.Distance(m_corners[j], m_corners[j + 1]);
                Assert.False(NavMesh.Edge(m_corners[j], m_corners[j + 1], s_all, out _));
            }
            Assert.InRange(length, Vector3.Distance(from, to) - 0.1f, Vector3.Distance(from, to) * 1.4f + 5);
        }
        Assert.InRange(whole, 290, 300);
    }

    static void AssertNear(Vector3 expected, Vector3 found, float distance = 0.01f) =>
        Assert.Equal(expected, found, (a, b) => Vector3.Distance(a, b) < distance);

    Vector3 Somewhere(Random random)
    {
        NavMesh.Nearest(new(random.Next(-55, 55), 0, random.Next(-55, 55)), 20, s_all, out var place);
        return place;
    }

    NavData Build()
    {
        var data = m_source.Build(new());
        NavMesh.Add(data);
        return data;
    }

    void Land(float x, float z, int width, int depth, float hills = 0)
    {
        for (int i = 0; i < width / 2; i++)
            for (int j = 0; j < depth / 2; j++)
                Plane(At(i, j), At(i, j + 1), At(i + 1, j + 1), At(i + 1, j));

        Vector3 At(int i, int j) => new(x + 2 * i, hills * MathF.Sin(i * 0.2f) * MathF.Cos(j * 0.15f), z + 2 * j);
    }

    void Plane(Vector3 a, Vector3 b, Vector3 c, Vector3 d) => m_source.Ground([a, b, c, d], [0, 1, 2, 0, 2, 3], s_meadow);

    static Matrix4x4 Box(Vector3 at, Vector3 size, float heading = 0) =>
        Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromQuaternion(Angles.Yaw(heading)) * Matrix4x4.CreateTranslation(at);

    NavData Bundled(NavData data)
    {
        string path = Path.Combine(m_app.Folder, "land.bundle");
        var writer = new BundleWriter();
        writer.Add("Land", data);
        writer.Save(path);
        var opening = Bundle.Open(path);
        App.Wait(opening);
        return opening.Result!.Load<NavData>("Land")!;
    }

    static byte[] Bytes(NavData data)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        NavData.Write(writer, data);
        return stream.ToArray();
    }
}
