/// <summary>What shuts trails: a gate with a sign where a location is closed, and the rockfall before the ashgrove.</summary>
static class Barrier
{
    /// <summary>The hollow behind the rockfall is no location of its own.</summary>
    public const string Rockfall = "the_ashgrove";

    /// <summary>From the middle of a gate.</summary>
    static readonly Vector3 s_hinge = new(-1.8f, 0, 0);

    /// <summary>Gates swing open once their location is unlocked.</summary>
    public static IEnumerable<SceneObject> All(ValleyMap map)
    {
        foreach (var closure in map.Closures)
        {
            var turn = Angles.Yaw(closure.Heading);
            if (closure.Location == Rockfall)
                yield return new("Rockfall", closure.Position, turn) { Props.Build("Rockfall"), new DestinationBarricade() };
            else yield return new("Way in", closure.Position, turn)
            {
                Props.Build("GatePosts"),
                Closed().As(out var closed),
                new SceneObject("Open", s_hinge)
                {
                    Props.Build("GateWing"), new AnimatedOpenGate { OpenRotation = new(0, -115, 0) },
                }.As(out var open),
                new LocationUnlockRequiredToggler(closed) { ZoneId = map.ZoneOf(closure.Location), UnlockedTargetState = false },
                new LocationUnlockRequiredToggler(open) { ZoneId = map.ZoneOf(closure.Location) },
            };
        }
    }

    static SceneObject Closed()
    {
        var sign = Props.Build("ClosedSign");
        sign.Transform.LocalPosition = new(2.9f, 0, -0.5f);
        sign.Transform.LocalRotation = Angles.Yaw(180);
        return new("Closed") { new SceneObject("Hinge", s_hinge) { Props.Build("GateWing") }, sign, new DestinationBarricade() };
    }
}
