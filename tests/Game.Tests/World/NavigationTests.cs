using Hx.AI;

public class NavigationTests
{
    static readonly Vector3[] s_way = [new(0, 0, 0), new(0, 0, 0.3f), new(0, 0, 10), new(10, 0, 10), new(10, 0, 0)];

    /// <summary>
    /// Uses the path above, whose second point is too close to the first one to count. Horses don't cut its sharp corner.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 4, 0, 4, 4)]
    [InlineData(0, 8, 5, 3, 10, 5)]
    [InlineData(3, 9, 4, 7, 10, 4)]
    [InlineData(10, 2, 50, 10, 0, 10)]
    public void A_horse_heads_for_a_point_ahead_on_its_path(float x, float z, float ahead, float toX, float toZ, float distance)
    {
        using var app = new TestApp();
        var navigation = new WaypointNavigationSystem();
        Scenes.Kept.Add(new SceneObject("Horse") { navigation });
        navigation.SetPath(s_way, NavigationMode.OneShot);
        Assert.Equal(4, navigation.GetWaypointCount());
        navigation.UpdatePathTracking(new(x, 0, z));
        var (target, reached) = navigation.GetTargetAlongPath(ahead);
        Assert.Equal((toX, toZ, distance), (target.X, target.Z, reached));
    }

    [Fact]
    public void The_end_of_a_path_is_reported_once_and_another_path_can_follow()
    {
        using var app = new TestApp();
        var navigation = new WaypointNavigationSystem();
        Scenes.Kept.Add(new SceneObject("Horse") { navigation });
        int ended = 0;
        navigation.OnPathCompleted += () => ended++;
        navigation.AppendPath([new(0, 0, 0), new(0, 0, 10)]);
        navigation.AppendPath([new(0, 0, 10), new(0, 0, 20)]);
        Assert.True(navigation.IsLookaheadPastEndOfPath(20));
        for (float z = 0; z <= 20; z += 0.5f) navigation.UpdatePathTracking(new(0, 0, z));
        Assert.Equal((1, false), (ended, navigation.HasPath));
    }

    [Theory]
    [InlineData(0, 10, -4, 2, true)]
    [InlineData(0, 10, 4, 0, false)]
    [InlineData(0, 0, 0, 0, true)]
    [InlineData(3, 10, -4, 0, false)]
    public void Horses_predict_collisions(float x, float z, float closing, float time, bool touches)
    {
        var hit = HerdCollisionAvoidanceDesire.ComputePossibleCollision(default, default, 1, new(x, 0, z), new(0, 0, closing), 1);
        Assert.Equal((touches, time), (hit.WillCollide, hit.Time));
        Assert.True(float.IsFinite(hit.Normal.LengthSquared()));
    }

    /// <summary>
    /// Creates a crossing: from 0 in the centre to 1 in the north, 2 in the east, 3 in the south, and 4 in the west, which is another
    /// location.
    /// </summary>
    static DestinationManager Cross()
    {
        Vector3[] points = [default, new(0, 0, 40), new(40, 0, 0), new(0, 0, -40), new(-40, 0, 0)];
        var connections = new Connection[points.Length * 4];
        connections.AsSpan().Fill(new(-1, 0, default));
        for (int i = 1; i < 5; i++)
        {
            connections[i - 1] = new(i, 40, Vector3.Normalize(points[i]));
            connections[i * 4] = new(0, 40, -Vector3.Normalize(points[i]));
        }
        return new(new(points, [new(1), new(1), new(1), new(1), new(2)], connections));
    }

    [Theory]
    [InlineData(3, 0, 1, 1u, 1)]
    [InlineData(3, 1, 0, 1u, 2)]
    [InlineData(3, -1, 0, 3u, 4)]
    [InlineData(3, -1, 0, 1u, 1)]
    [InlineData(1, 0, 1, 2u, 4)]
    [InlineData(1, 0, 1, 4u, 0)]
    public void A_roaming_horse_only_turns_to_open_destinations(int from, float turnX, float turnZ, uint open, int next)
    {
        using var app = new TestApp();
        Assert.Equal(next, Cross().FindBestRandomDestinationTowardsDirection(from, 0, Vector3.UnitZ, new(turnX, 0, turnZ), open));
    }

    [Fact]
    public void A_connection_is_closed_until_its_last_barricade_is_removed()
    {
        using var app = new TestApp();
        Scenes.Kept.Add(new SceneObject("Destinations") { Cross() });
        int Next() => DestinationManager.Instance.FindBestRandomDestinationTowardsDirection(3, 0, Vector3.UnitZ, Vector3.UnitZ, 1);
        SceneObject Barricade() => new("Barricade", new(0, 0, 20)) { new DestinationBarricade() };
        var (one, other) = (Barricade(), Barricade());
        Scenes.Kept.Add(one);
        Scenes.Kept.Add(other);
        Assert.Equal(2, Next());
        one.Destroy();
        Assert.Equal(2, Next());
        other.Active = false;
        Assert.Equal(1, Next());
    }
}
