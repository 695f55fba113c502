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
        Cheat.Switch(Path, "Debug logs", static () => HxCheatsMenu.Instance.ShowsDebugLogs, static isOn =>
            HxCheatsMenu.Instance.EnableDebugLogsUI(isOn)),
        Cheat.Switch(Path, "Send debug logs", static () => HxCheatsMenu.Instance.ShowsEmailDebugLogs, static isOn =>
            HxCheatsMenu.Instance.EnableEmailDebugLogsUI(isOn)),
    ];
}
