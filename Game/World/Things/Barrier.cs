/// <summary>Builds what blocks trails: gates with a sign in front of locked regions, and the rockfall.</summary>
static class Barrier
{
    /// <summary>The hollow behind the rockfall, which isn't a region.</summary>
    public const string Rockfall = "the_ashgrove";
    /// <summary>The point of interest of the rockfall; the story removes it.</summary>
    public const string RockfallPoint = "rockfall";

    /// <summary>The rotation of an open gate in degrees.</summary>
    public const float OpenAngle = -115;

    /// <summary>Position relative to the centre of the gate.</summary>
    public static readonly Vector3 Hinge = new(-1.8f, 0, 0);

    /// <summary>Builds all gates. They open when the regions on both sides are unlocked.</summary>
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

    /// <summary>Builds the rockfall. The player can do nothing there.</summary>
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

    /// <summary>Builds a closed gate that is visible until the region on its other side is unlocked.</summary>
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
        return new("Closed")
        {
            new SceneObject("Hinge", Hinge) { Props.Build("GateWing") }, sign, new DestinationBarricade(),
            // Stands out before the gate, so that horses stop here as at the rest of the border, instead of looking for a way past the
            // gate.
            new SceneObject("Border", layer: SolidLayers.Invisible) { new BoxCollider { Size = new(-2 * Hinge.X, 4, 1) } },
        };
    }
}
