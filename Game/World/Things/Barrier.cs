/// <summary>What shuts trails: a gate with a sign where a location is closed, and the rockfall before the ashgrove.</summary>
static class Barrier
{
    /// <summary>The hollow behind the rockfall is no location of its own.</summary>
    public const string Rockfall = "the_ashgrove";

    /// <summary>Gates stand open once their location is unlocked.</summary>
    public static IEnumerable<SceneObject> All(ValleyMap map)
    {
        foreach (var closure in map.Closures)
        {
            var turn = Angles.Yaw(closure.Heading);
            if (closure.Location == Rockfall) yield return new("Rockfall", closure.Position, turn) { Props.Build("Rockfall") };
            else yield return new("Way in", closure.Position, turn)
            {
                Gate().As(out var gate),
                new LocationUnlockRequiredToggler(gate) { ZoneId = map.ZoneOf(closure.Location), UnlockedTargetState = false },
            };
        }
    }

    static SceneObject Gate()
    {
        var sign = Props.Build("ClosedSign");
        sign.Transform.LocalPosition = new(2.9f, 0, -0.5f);
        sign.Transform.LocalRotation = Angles.Yaw(180);
        return new("Closed") { Props.Build("Gate"), sign };
    }
}
