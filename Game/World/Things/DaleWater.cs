/// <summary>
/// River, lake and the trough of the ranch. From the second mission on they are low, until the spring runs again: two points of interest
/// that the story switches at the same steps.
/// </summary>
static class DaleWater
{
    public const string Full = "full_water", Low = "low_water";

    /// <summary>Metres from the place of the trough to its middle, its heading, and how high the water stands in it.</summary>
    const float Heading = 158, FullTrough = 0.44f, LowTrough = 0.24f;
    static readonly Vector3 s_trough = new(0.2f, 0, 0.6f);

    public static IEnumerable<SceneObject> Build(ValleyMap map)
    {
        var lake = new SceneObject("Lake") { Surface("Lake") };
        // Scenes without a story have the usual water.
        return [lake, State(map, isLow: false), State(map, isLow: true, active: PointOfInterestManager.Exists)];
    }

    static SceneObject State(ValleyMap map, bool isLow, bool active = true)
    {
        var use = new SceneObject("Interaction", active: false);
        var trough = Props.Build("TroughWater");
        trough.Transform.Place(map.Place("long_trough").Position + s_trough + new Vector3(0, isLow ? LowTrough : FullTrough, 0),
            Angles.Yaw(Heading));
        return new(isLow ? Low : Full, active: active)
        {
            Surface(isLow ? "Low river" : "River"), trough, use, new PointOfInterest(isLow ? Low : Full, use, use.Transform),
            WaterGround.Wet(isLow ? map.Waters.Select(static water => water.WhenLow()) : map.Waters),
        };
    }

    static MeshRenderer Surface(string name) =>
        new() { Mesh = Bundle.Get<Mesh>("Valley/" + name), Materials = { new("Land/Water") }, CastsShadow = false };
}
