/// <summary>What the driver can do in the valley.</summary>
static class ValleyCommands
{
    static SceneObject? s_view;

    public static void Add() => Driver.Add("look", "look X Z METRES-UP AT-X AT-Z AT-METRES-UP", words =>
    {
        Vector3 eye = Above(words), to = Above(words);
        s_view?.Destroy();
        var view = new VirtualCamera { Lens = new(55) };
        s_view = new("Driven look", eye, Angles.Look(to - eye)) { view };
        Scenes.Kept.Add(s_view);
        (Scenes.FindFirst<CameraDriver>() ?? throw new DriverException("There is no camera that can be driven.")).Force(view);
    });

    static Vector3 Above(DriverWords words)
    {
        float x = words.Number(), z = words.Number(), up = words.Number();
        foreach (var land in Terrain.All)
            if (land.Height(new(x, 0, z), out float height, out _)) return new(x, height + up, z);
        return new(x, up, z);
    }
}
