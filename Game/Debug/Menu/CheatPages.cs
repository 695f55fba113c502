using Hx.Notifications.Cheats;
using Hx.Store.Cheats;
using Quorvik.Cheat;

/// <summary>Lists all pages of the developer menu. Add new ones here.</summary>
static class CheatPages
{
    /// <summary>Key of a validator: the cheat is only available during a ride.</summary>
    public const string OnRide = "OnRide";
    /// <summary>Key of a validator: the cheat is available when the game has started and all managers exist.</summary>
    public const string Started = "Started";

    public static readonly Dictionary<string, Func<bool>> Validators = new()
    {
        [OnRide] = static () => HxWindow.Open.Any(static window => window is GameScreen),
        [Started] = static () => BootProgressManager.Progress == BootProgressManager.BootProgress.Game && !RestartFlowHandler.IsRestarting,
    };

    /// <summary>Pages are named after the class that builds them.</summary>
    public static IEnumerable<CustomCheatScreen> All() =>
    [
        Page("Graphics", "Quality", CheatGraphicsQualityMenu.Build),
        Page("Graphics", "Lighting", CheatLightingSubMenu.Build),
        Page("Graphics", "Terrain", CheatTerrainSubMenu.Build),
        Page("Game", "Inventory", CheatMenuInventory.Build, Started),
        Page("Game", "Story progress", CheatMenuStoryProgress.Build, Started),
        Page("Game", "Add horse", CheatMenuAddHorse.Build, Started),
        Page("Game", "Horse bond", CheatMenuHorseBondXP.Build, Started),
        Page("Game", "Trait tasks", CheatMenuTraitLevelUpTasks.Build, Started),
        Page("Game", "Experiments", CheatMenuABTesting.Build, Started),
        Page("Game", "Player id", CheatMenuCopyVelqorID.Build, Started),
        Page("Game", "Saved games", CheatSaveGameMenu.Build, Started),
        Page("Game", "Conversations", CheatMenuConversations.Build, Started),
        Page("Game", "Barrel courses", BarrelRaceCoursesMenu.Build, Started),
        Page("Game", "Reminders", CheatMenuNotifications.Build, Started),
        Page("Game", "Parental consent", CheatMenuParentConsent.Build, Started),
        Page("Game", "Sound", CheatMenuAudioDebug.Build, Started),
        Page("Game", "Store", CheatMenuStore.Build, Started),
        Page("Scene", "Hierarchy", HierarchyObjectsDebugPage.Build),
        Page("Scene", "Tutorials", TutorialsDebugPage.Build, Started),
    ];

    public static IEnumerable<Cheat> Cheats() => [.. SceneCheats.All(), .. StandInCheats.All()];

    static CustomCheatScreen Page(string path, string label, Func<Box> build, string validator = "")
    {
        var page = new CustomCheatScreen { Path = path, Label = label, Contents = build, ValidatorKey = validator };
        _ = new Box(build.Method.DeclaringType!.Name, active: false) { page };
        return page;
    }
}
