using Quorvik.Cheat;

/// <summary>What developers can switch on to look at a scene.</summary>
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
        Cheat.Switch(Path, "Debug logs", static () => HxCheatsMenu.Instance.ShowsDebugLogs, static isOn =>
            HxCheatsMenu.Instance.EnableDebugLogsUI(isOn)),
        Cheat.Switch(Path, "Send debug logs", static () => HxCheatsMenu.Instance.ShowsEmailDebugLogs, static isOn =>
            HxCheatsMenu.Instance.EnableEmailDebugLogsUI(isOn)),
    ];

    /// <summary>Adds an object with this component, or takes it away.</summary>
    static Cheat Switch<T>(string label, Func<SceneObject> build) where T : Component =>
        Cheat.Switch(Path, label, static () => Scenes.FindFirst<T>() != null, isOn =>
        {
            if (isOn) HxCheats.Instance.Owner.Add(build());
            else Scenes.FindFirst<T>()?.Owner.Destroy();
        });
}
