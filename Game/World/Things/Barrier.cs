/// <summary>Shuts a trail: a gate with a sign where a location is closed, or the rockfall before the ashgrove. Opens by being switched
/// off.</summary>
sealed class Barrier : Component
{
    /// <summary>The hollow behind the rockfall is no location of its own.</summary>
    public const string Rockfall = "the_ashgrove";

    static readonly List<Barrier> s_all = [];

    public required string Location { get; init; }

    /// <summary>Shuts or opens all ways into a location.</summary>
    public static void Shut(string location, bool isShut)
    {
        foreach (var barrier in s_all)
            if (barrier.Location == location) barrier.Owner.Active = isShut;
    }

    /// <summary>All barriers of the valley; only the rockfall is shut.</summary>
    public static IEnumerable<SceneObject> All(ValleyMap map)
    {
        foreach (var closure in map.Closures)
        {
            bool isRockfall = closure.Location == Rockfall;
            var barrier = new SceneObject("Barrier", closure.Position,
                Angles.Yaw(closure.Heading)) { new Barrier { Location = closure.Location }, Props.Build(isRockfall ? "Rockfall" : "Gate") };
            if (!isRockfall)
            {
                var sign = Props.Build("ClosedSign");
                sign.Transform.LocalPosition = new(2.9f, 0, -0.5f);
                sign.Transform.LocalRotation = Angles.Yaw(180);
                barrier.Add(sign);
            }
            yield return barrier;
        }
    }

    protected override void OnCreate()
    {
        s_all.Add(this);
        if (Location != Rockfall) Owner.Active = false;
    }

    protected override void OnDestroy() => s_all.Remove(this);

    [AtStart]
    static void Reset() => s_all.Clear();
}
