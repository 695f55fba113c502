using Quorvik.Cheat;

/// <summary>All that the developers' menu offers: add yours here.</summary>
static class CheatPages
{
    /// <summary>Validators: the button is only there on a ride.</summary>
    public const string OnRide = "OnRide";

    public static readonly Dictionary<string, Func<bool>> Validators = new()
    {
        [OnRide] = static () => GameContext.Exists && GameContext.Instance.Gameplay != null,
    };

    /// <summary>Objects are named after the class that builds them.</summary>
    public static IEnumerable<CustomCheatScreen> All() =>
    [
        Page("Graphics", "Quality", CheatGraphicsQualityMenu.Build),
        Page("Graphics", "Lighting", CheatLightingSubMenu.Build),
        Page("Graphics", "Terrain", CheatTerrainSubMenu.Build),
    ];

    public static IEnumerable<Cheat> Cheats() => [];

    static CustomCheatScreen Page(string path, string label, Func<Box> build, string validator = "")
    {
        var page = new CustomCheatScreen { Path = path, Label = label, Contents = build, ValidatorKey = validator };
        _ = new Box(build.Method.DeclaringType!.Name, active: false) { page };
        return page;
    }
}
