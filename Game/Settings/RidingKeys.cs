using Quorvik.Localisation;

/// <summary>
/// The keys for riding. Each key has one action only: if the player chooses a key that is in use, the two actions swap their keys.
/// </summary>
static class RidingKeys
{
    const string Pad = "pad/";

    static readonly HxInputActionMap[] s_maps = [HxInputActionMap.Gameplay, HxInputActionMap.Gameplay_Horse];
    static readonly char[] s_seams = [':', '+'];

    /// <summary>The actions that can be changed, each with the index of its key within the action's first binding.</summary>
    public static readonly (string Text, HxInputAction Action, int Key)[] All =
    [
        ("settings.keys.faster", HxInputAction.HorseGaitUp, 0),
        ("settings.keys.slower", HxInputAction.HorseGaitDown, 0),
        ("settings.keys.left", HxInputAction.HorseSteering, 0),
        ("settings.keys.right", HxInputAction.HorseSteering, 1),
        ("settings.keys.sharp", HxInputAction.QuickTurn, 0),
        ("settings.keys.home", HxInputAction.GoHome, 0),
        ("settings.keys.map", HxInputAction.OpenMap, 0),
        ("settings.keys.missions", HxInputAction.OpenMissions, 0),
        ("settings.keys.friends", HxInputAction.OpenFriends, 0),
        ("settings.keys.bag", HxInputAction.OpenBag, 0),
        ("settings.keys.task", HxInputAction.ReadTask, 0),
        ("settings.keys.photo", HxInputAction.TogglePhotoMode, 0),
    ];

    /// <summary>Returns the label of the key that the player has chosen.</summary>
    public static string NameOf(HxInputAction action, int key) =>
        Enum.TryParse<Key>(Get(action, key), out var found) ? NameOf(found) : "";

    /// <summary>Returns the label of a key. Keys with a word on them, such as Space, are translated.</summary>
    static string NameOf(Key key)
    {
        if (key is >= Key.Pad0 and <= Key.Pad9) return Words.Of("keys.number_pad", key - Key.Pad0).ToString();
        return LocalisationManager.Instance.TryTranslate($"keys.{key}", out string? name) ? name : Input.NameOf(key);
    }

    /// <summary>Returns the chosen key, named by its position on an English keyboard, such as W.</summary>
    public static string Get(HxInputAction action, int key) =>
        HxPlayerInput.Instance.TryGetInputAction(action, out var found) && found.Bindings.Length > 0
            ? found.Bindings[0].Split(s_seams)[key]["key/".Length..]
            : "";

    /// <summary>True for the keys that steer the horse or change its speed.</summary>
    public static bool Steers(Key key) => key is Key.Left or Key.Right or Key.Up or Key.Down
        || All.Any(control => control.Action is HxInputAction.HorseGaitUp or HxInputAction.HorseGaitDown or HxInputAction.HorseSteering
            && Get(control.Action, control.Key) == $"{key}");

    /// <summary>Returns the gamepad button of the action, such as "north"; empty if the action uses a stick.</summary>
    public static string GetPad(HxInputAction action) =>
        HxPlayerInput.Instance.TryGetInputAction(action, out var found)
            && Array.Find(found.Bindings, static way => way.StartsWith(Pad) && PadButtons.All.Contains(way[Pad.Length..])) is { } way
            ? way[Pad.Length..] : "";

    /// <summary>
    /// True if the player can choose this key. Not possible are Escape (always "back"), the arrow keys (always steer), F11 (always switches
    /// to the full screen) and the key for the developer menu.
    /// </summary>
    public static bool CanBe(Key key) =>
        key is not (Key.None or Key.Escape or Key.Left or Key.Right or Key.Up or Key.Down or Key.F11 or HxCheats.MenuKey);

    public static void Swap(string old, string wanted) => SwapControls($"key/{old}", $"key/{wanted}");
    public static void SwapPad(string old, string wanted) => SwapControls(Pad + old, Pad + wanted);

    static void SwapControls(string old, string wanted)
    {
        if (old == wanted) return;
        foreach (var id in s_maps)
            foreach (var action in HxPlayerInput.Instance.ActionMaps[id].Actions)
            {
                string[] changed = [.. action.Bindings.Select(way => Swapped(way, old, wanted))];
                if (!changed.SequenceEqual(action.Bindings)) action.Bindings = changed;
            }
    }

    /// <summary>Swaps two keys in a binding: "key/A:key/D" with A and E swapped becomes "key/E:key/D".</summary>
    internal static string Swapped(string way, string one, string other)
    {
        int seam = way.IndexOfAny(s_seams);
        string first = seam < 0 ? way : way[..seam], rest = seam < 0 ? "" : way[seam] + Swapped(way[(seam + 1)..], one, other);
        return (first == one ? other : first == other ? one : first) + rest;
    }
}
