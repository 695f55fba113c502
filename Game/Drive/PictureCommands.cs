/// <summary>Looks from anywhere, at any quality.</summary>
static class PictureCommands
{
    static SceneObject? s_view;

    public static void Add()
    {
        s_view = null;
        Driver.Add("camera", "camera X Y Z HEADING PITCH, camera off", Look);
        Driver.Add("quality", "quality LEVEL", words => Quality.Current = (int)words.Number());
    }

    static void Look(DriverWords words)
    {
        string first = words.Word();
        s_view?.Destroy();
        s_view = null;
        var driver = Scenes.FindFirst<CameraDriver>() ?? throw new DriverException("There is no camera that can be driven.");
        driver.Force(null);
        if (first == "off") return;
        if (!float.TryParse(first, out float x)) throw new DriverException($"\"{first}\" is neither a number nor off.");
        var at = new Vector3(x, words.Number(), words.Number());
        float heading = words.Number();
        var view = new VirtualCamera();
        s_view = new("Driven view", at, Angles.FromEuler(new(words.NumberOr(0), heading, 0))) { view };
        Scenes.Kept.Add(s_view);
        driver.Force(view);
    }
}
