using Quorvik.QualitySettings;

/// <summary>Takes pictures from anywhere, at any quality.</summary>
static class PictureCommands
{
    static SceneObject? s_view;

    public static void Add()
    {
        s_view = null;
        Driver.Add("shot", "shot FILE.png|FILE.jpg", Shoot);
        Driver.Add("draw", "draw on|off", words => Display.Draws = words.Word() != "off");
        Driver.Add("camera", "camera X Y Z HEADING PITCH, camera off", Look);
        Driver.Add("quality", "quality LEVEL", words => SetQuality((int)words.Number()));
    }

    /// <summary>Only for now: what the player has chosen comes back with the next start. Scenes without the game have no manager.</summary>
    static void SetQuality(int level)
    {
        if (QualitySettingsManager.Exists) QualitySettingsManager.Instance.SetQuality(new QualitySettingReference(level), save: false);
        else Quality.Current = level;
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

    static async Task<object?> Shoot(DriverWords words, CancellationToken stop)
    {
        string file = words.Word();
        await BackBuffer.Drawn(stop);
        using var picture = BackBuffer.Read();
        File.WriteAllBytes(file, picture.Encode(Path.GetExtension(file) == ".jpg" ? FileType.Jpeg : FileType.Png));
        return null;
    }
}
