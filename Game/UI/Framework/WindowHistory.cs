/// <summary>Stores the chain of windows that led to the focused one, and the control by which each of them was left.</summary>
static class WindowHistory
{
    static readonly List<string> s_way = [];
    static readonly Dictionary<string, string> s_doors = [];

    /// <summary>
    /// Returns the path of the control by which the window was left before, if the player returns to it. Returns an empty text otherwise,
    /// and also if that control is still selected, because the path could lead to another one with the same name.
    /// </summary>
    public static string Enter(HxWindow window)
    {
        string name = window.Owner.Name;
        bool comesBack = s_way.Count > 1 && s_way[^2] == name;
        if (comesBack) s_way.RemoveAt(s_way.Count - 1);
        else if (s_way.Count == 0 || s_way[^1] != name) s_way.Add(name);
        string path = comesBack ? s_doors.GetValueOrDefault(name, "") : "";
        return Focus.IsChosen && SelectedIn(window) == path ? "" : path;
    }

    public static void Leave(HxWindow window)
    {
        // Some windows are only passed on the way to another one and have no focused control.
        if (SelectedIn(window) is not { } path) return;
        string name = window.Owner.Name;
        if (Focus.IsChosen) s_doors[name] = path;
        // The player left by the control that was selected first, so the one from an earlier visit doesn't count any more.
        else if (Focus.IsPressed && s_doors.GetValueOrDefault(name) != path) s_doors.Remove(name);
    }

    /// <summary>The path from the window to the selected control; null if that is in another window.</summary>
    static string? SelectedIn(HxWindow window)
    {
        var place = window.Owner.Transform;
        return Focus.Selected is { } door && door != window.Owner && door.Transform.IsWithin(place)
            ? door.Transform.Path[(place.Path.Length + 1)..] : null;
    }

    [AtStart]
    static void Reset()
    {
        s_way.Clear();
        s_doors.Clear();
    }
}
