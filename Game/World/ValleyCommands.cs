/// <summary>Driver commands for the valley.</summary>
static class ValleyCommands
{
    static SceneObject? s_view;

    public static void Add()
    {
        Driver.Add("look", "look X Z METRES-UP AT-X AT-Z AT-METRES-UP [DEGREES-WIDE]",
            words => Look(Above(words), Above(words), words.NumberOr(55)));
        Driver.AddState("trees", static () => Scenes.FindFirst<TerrainTreeInstancingHandler>()?.Counts());
        Driver.Add("along", "along TRAIL METRES", words => LookAlong(words.Word(), words.Number()));
    }

    /// <summary>Shows the view of a rider at this distance along a trail.</summary>
    static void LookAlong(string name, float metres)
    {
        var trail = Array.Find(ValleyMap.Current.Trails, trail => trail.Name == name)
            ?? throw new DriverException($"There is no trail \"{name}\".");
        var line = new Spline(trail.Points, closed: false);
        Vector3 up = new(0, 2.5f, 0), ahead = new(0, 1.6f, 0);
        Look(line.Point(Math.Clamp(metres / line.Length, 0, 1)) + up, line.Point(Math.Clamp((metres + 14) / line.Length, 0, 1)) + ahead);
    }

    static void Look(Vector3 eye, Vector3 to, float degrees = 55)
    {
        s_view?.Destroy();
        var view = new VirtualCamera { Lens = new(degrees) };
        s_view = new("Driven look", eye, Angles.Look(to - eye)) { view };
        Scenes.Kept.Add(s_view);
        (Scenes.FindFirst<CameraDriver>() ?? throw new DriverException("There is no camera that the driver can control.")).Force(view);
    }

    static Vector3 Above(DriverWords words)
    {
        float x = words.Number(), z = words.Number(), up = words.Number();
        foreach (var land in Terrain.All)
            if (land.Height(new(x, 0, z), out float height, out _)) return new(x, height + up, z);
        return new(x, up, z);
    }
}
