/*
 * Registers driver commands that set up a view and write it to an image file. The commands are
 * independent and share only the static view and list of horses, so a script decides the order:
 * typically place the camera or set the quality, let portraits and horses finish, then shoot.
 * Shooting doesn't wait for that work by itself. A placed camera stays in force until the next
 * camera command replaces or removes it.
 */
using Quorvik.QualitySettings;

/// <summary>Driver commands that take pictures, from any camera position and at any quality.</summary>
static class PictureCommands
{
    /// <summary>Limit in seconds for portraits and horses to finish.</summary>
    const double LongestWait = 10;

    static readonly List<Horse3DInstance> s_horses = [];
    static SceneObject? s_view;

    public static void Add()
    {
        s_view = null;
        Driver.Add("shot", "shot FILE.png|FILE.jpg", Shoot);
        Driver.Add("settle", "settle", Settle);
        // Any word other than "off" turns drawing on.
        Driver.Add("draw", "draw on|off", words => Display.Draws = words.Word() != "off");
        Driver.Add("camera", "camera X Y Z HEADING PITCH, camera off", Look);
        Driver.AddState("camera", static () => CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera) is not { } camera
            ? null : (float[])[camera.Transform.Position.X, camera.Transform.Position.Y, camera.Transform.Position.Z]);
        Driver.Add("quality", "quality LEVEL", words => SetQuality((int)words.Number()));
    }

    /// <summary>Not saved: the player's own setting returns with the next start. Test scenes have no manager.</summary>
    static void SetQuality(int level)
    {
        if (QualitySettingsManager.Exists) QualitySettingsManager.Instance.SetQuality(new QualitySettingReference(level), save: false);
        else Quality.Current = level;
    }

    /// <summary>
    /// Removes the previous view before it reads the numbers, so a command that fails on them
    /// leaves no forced view behind. Words are consumed in order, heading before pitch, whereas the
    /// angles take pitch first: "camera 1 2 3 90 10" stands at (1, 2, 3) with angles (10, 90, 0).
    /// Without a pitch it is 0.
    /// </summary>
    static void Look(DriverWords words)
    {
        string first = words.Word();
        s_view?.Destroy();
        s_view = null;
        var driver = Scenes.FindFirst<CameraDriver>() ?? throw new DriverException("There is no camera that the driver can control.");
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

    /// <summary>Waits until all portraits are rendered and all horses are dressed.</summary>
    static async Task<object?> Settle(DriverWords words, CancellationToken stop)
    {
        double end = Clock.Now + LongestWait;
        while (IsAtWork() && Clock.Now < end) await Loop.NextFrame(stop);
        // Reaching the time limit isn't an error; the answer is the same as when all work has
        // ended.
        return null;
    }

    static bool IsAtWork()
    {
        if (HorsePortraitManager.Exists && HorsePortraitManager.Instance.IsAtWork
            || AvatarPortraitManager.Exists && AvatarPortraitManager.Instance.IsAtWork
            || PosterGenerator.Exists && PosterGenerator.Instance.IsAtWork) return true;
        s_horses.Clear();
        Scenes.FindAll(s_horses);
        // Horses that are switched off or have no data model don't count, or they could use up the
        // whole wait.
        bool isWaiting = s_horses.Exists(static horse => horse is { IsOn: true, HorseDataModel: not null, Initialised: false });
        // The static list would otherwise keep these horses in memory after their scene has gone.
        s_horses.Clear();
        return isWaiting;
    }

    static async Task<object?> Shoot(DriverWords words, CancellationToken stop)
    {
        string file = words.Word();
        await BackBuffer.Drawn(stop);
        using var picture = BackBuffer.Read();
        // Only the exact ending ".jpg" gives a JPEG; any other name gets PNG data.
        File.WriteAllBytes(file, picture.Encode(Path.GetExtension(file) == ".jpg" ? FileType.Jpeg : FileType.Png));
        return null;
    }
}
