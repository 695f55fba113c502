using Quorvik.UI;

/// <summary>The buttons that lead from the ride to other screens. Each shows its key, or its button on the gamepad.</summary>
static class RideDoors
{
    public static readonly (string Icon, HxInputAction Action, Action<GameHUD> Open)[] All =
    [
        ("home", HxInputAction.GoHome, static hud => hud.GoToMainHub()),
        ("map", HxInputAction.OpenMap, static hud => hud.GoToScoutScreen()),
        ("missions", HxInputAction.OpenMissions, static hud => hud.GoToStoryHub()),
        ("friends", HxInputAction.OpenFriends, static hud => hud.GoToCorralScreen()),
        ("bag", HxInputAction.OpenBag, static hud => hud.InventoryOnClick()),
        ("camera", HxInputAction.TogglePhotoMode, static hud => hud.TriggerPhotoMode()),
    ];

    public static Box Build() => new("Doors")
    {
        new Row { Spacing = Gap.Hair, Alignment = Align.TopRight },
        All.Select(static door => Door(door.Icon, door.Action, door.Open)),
    };

    static Box Door(string icon, HxInputAction action, Action<GameHUD> open)
    {
        var button = Ui.IconButton(icon, () => { if (GameHUD.Current is { } hud) open(hud); }, icon, ButtonLook.Plate);
        // Arrow keys and sticks ride.
        button.Get<HxButton>()!.ForPointersOnly = true;
        return new("Door") { new Column { Spacing = Gap.Hair, Alignment = Align.Top }, button, KeyHint.Build(action) };
    }
}
