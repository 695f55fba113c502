/// <summary>What shuts trails: a gate with a sign where a location is closed, and the rockfall before the ashgrove.</summary>
static class Barrier
{
    /// <summary>The hollow behind the rockfall is no location of its own.</summary>
    public const string Rockfall = "the_ashgrove";
    /// <summary>The story takes it away.</summary>
    public const string RockfallPoint = "rockfall";

    /// <summary>Degrees by which a gate swings open.</summary>
    public const float OpenAngle = -115;

    /// <summary>From the middle of a gate.</summary>
    public static readonly Vector3 Hinge = new(-1.8f, 0, 0);

    /// <summary>Gates swing open once the locations on both sides are unlocked.</summary>
    public static IEnumerable<SceneObject> All(ValleyMap map)
    {
        foreach (var border in map.Closures.GroupBy(closure => closure.Position))
        {
            var first = border.First();
            var turn = Angles.Yaw(first.Heading);
            if (first.Location == Rockfall)
                yield return Fallen(first.Position, turn);
            else
                yield return new("Way in", first.Position, turn)
                {
                    Props.Build("GatePosts"), Open([.. border.Select(closure => map.ZoneOf(closure.Location))]),
                    border.Select(closure => Shut(map.ZoneOf(closure.Location), closure.Heading - first.Heading)),
                };
        }
    }

    /// <summary>Nothing can be done there but wait for the story.</summary>
    static SceneObject Fallen(Vector3 position, Quaternion turn)
    {
        var use = new SceneObject("Interaction", active: false);
        return new("Rockfall", position, turn)
        {
            Props.Build("Rockfall"), new DestinationBarricade(), use,
            new PointOfInterest(RockfallPoint, use, use.Transform),
        };
    }

    static SceneObject Open(ReadOnlySpan<ZoneId> locations)
    {
        var gate = new SceneObject("Open", Hinge) { Props.Build("GateWing"), new AnimatedOpenGate { OpenRotation = new(0, OpenAngle, 0) } };
        foreach (var location in locations)
            gate = new("Open way") { gate, new LocationUnlockRequiredToggler(gate) { ZoneId = location } };
        return gate;
    }

    /// <summary>For who comes from the other side.</summary>
    static SceneObject Shut(ZoneId location, float turn)
    {
        var gate = Closed();
        return new("Shut way", turn: Angles.Yaw(turn))
        {
            gate, new LocationUnlockRequiredToggler(gate) { ZoneId = location, UnlockedTargetState = false },
        };
    }

    static SceneObject Closed()
    {
        var sign = Props.Build("ClosedSign");
        sign.Transform.LocalPosition = new(2.9f, 0, -0.5f);
        sign.Transform.LocalRotation = Angles.Yaw(180);
        return new("Closed") { new SceneObject("Hinge", Hinge) { Props.Build("GateWing") }, sign, new DestinationBarricade() };
    }
}
