using Quorvik.Cheat;
using Quorvik.UI;

/// <summary>Cheats that show debugging aids in the current scene.</summary>
static class SceneCheats
{
    const string Path = "Scene";

    public static IEnumerable<Cheat> All() =>
    [
        Cheat.Switch(Path, "Free camera", static () => HxCheats.Instance.FreeCam != null, static isOn =>
        {
            CheatSystemScreen.Instance.Hide();
            HxCheats.Instance.EnableFreeCam(isOn);
        }) with { ValidatorKey = CheatPages.OnRide },
        Switch<HorseReadouts>("Horse readouts", HorseReadouts.Build) with { ValidatorKey = CheatPages.OnRide },
        Switch<NearColliders>("Debug drawing", static () => new("Debug drawing") { new NearColliders() }),
        Switch<FPSCounter>("Frame rate", FrameRate),
        Cheat.Switch(Path, "Debug logs", static () => HxCheatsMenu.Instance.ShowsDebugLogs, static isOn =>
            HxCheatsMenu.Instance.EnableDebugLogsUI(isOn)),
        Cheat.Switch(Path, "Send debug logs", static () => HxCheatsMenu.Instance.ShowsEmailDebugLogs, static isOn =>
            HxCheatsMenu.Instance.EnableEmailDebugLogsUI(isOn)),
    ];

    static Box FrameRate()
    {
        var count = Ui.Label("", colour: Palette.Cream);
        count.Add(new FPSCounter());
        return new("Frame rate")
        {
            new Canvas { Layer = WindowLayers.Developer - 1 },
            new Box("Plate", Pin.At(Align.Bottom, 160, 48, y: Gap.Tight)) { Skin.Surface("plate"), count },
        };
    }

    /// <summary>A switch that adds an object with this component, or removes it.</summary>
    static Cheat Switch<T>(string label, Func<SceneObject> build) where T : Component =>
        Cheat.Switch(Path, label, static () => Scenes.FindFirst<T>() != null, isOn =>
        {
            if (isOn) HxCheats.Instance.Owner.Add(build());
            else if (Scenes.FindFirst<T>() is { } part) RowOf(part.Transform).Destroy();
        });

    static SceneObject RowOf(Transform part) => part.Parent == HxCheats.Instance.Transform ? part.Owner : RowOf(part.Parent!);
}
