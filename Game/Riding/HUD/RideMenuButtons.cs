using Quorvik.Tutorial;

/// <summary>The buttons that lead from a ride to other screens, each with its key or gamepad button.</summary>
static class RideMenuButtons
{
    public static readonly (string Icon, HxInputAction Action, string Name, Action<GameHUD> Open, Func<Component[]>? Parts)[] All =
    [
        ("home", HxInputAction.GoHome, "home", static hud => hud.GoToMainHub(), static () => [new HomeHUDBadgeController()]),
        ("map", HxInputAction.OpenMap, "map", static hud => hud.GoToScoutScreen(), null),
        ("missions", HxInputAction.OpenMissions, "missions", static hud => hud.GoToStoryHub(),
            static () => [new MissionsHUDBadgeController()]),
        ("trust", HxInputAction.OpenFriends, "friends", static hud => hud.GoToCorralScreen(),
            static () => [new RescueHUDBadgeController()]),
        ("bag", HxInputAction.OpenBag, "bag", static hud => hud.InventoryOnClick(),
            static () => [new InventoryBadgeController(), new FlyUpTargetSetter(FlyUpManager.FlyUpTypes.InventoryItemGameHUD)]),
        ("camera", HxInputAction.TogglePhotoMode, "photo", static hud => hud.TriggerPhotoMode(), null),
    ];

    /// <param name="doors">All buttons. Tutorials can hide them; the group keeps them known to tutorials meanwhile.</param>
    public static Box Build(out Box doors) => new("Menus")
    {
        new Row { Alignment = Align.TopRight }, new TutorialTargetGroup(),
        (doors = new Box("Doors")
        {
            new Row { Spacing = Gap.Hair, Alignment = Align.TopRight },
            All.Select(static door => WithKey(door.Icon, door.Action, door.Name, door.Open, door.Parts?.Invoke())),
        }.Taught("Ride.Menus")),
    };

    static Box WithKey(string icon, HxInputAction action, string name, Action<GameHUD> open, Component[]? parts)
    {
        var button = Button(icon, () => { if (GameHUD.Current is { } hud) open(hud); }, name).Captioned($"settings.keys.{name}");
        foreach (var part in parts ?? []) button.Add(part);
        return button.AboveKey(KeyHint.Build(action));
    }

    /// <summary>Only for touch and mouse. With keys and gamepad the horse is controlled; each button has a key of its own.</summary>
    public static Box Button(string icon, Action clicked, string name)
    {
        var button = Ui.IconButton(icon, clicked, name, ButtonLook.Plate);
        button.Get<HxButton>()!.ForPointersOnly = true;
        return button;
    }
}
