/// <summary>Remembers which windows led to the one that has the focus, and by which control each of them was left.</summary>
static class WindowWay
{
    static readonly List<string> s_way = [];
    static readonly Dictionary<string, string> s_doors = [];

    /// <summary>The path of the control by which the window was left, when the player comes back to it; or else nothing.</summary>
    public static string Enter(HxWindow window)
    {
        string name = window.Owner.Name;
        bool comesBack = s_way.Count > 1 && s_way[^2] == name;
        if (comesBack) s_way.RemoveAt(s_way.Count - 1);
        else if (s_way.Count == 0 || s_way[^1] != name) s_way.Add(name);
        return comesBack ? s_doors.GetValueOrDefault(name, "") : "";
    }

    public static void Leave(HxWindow window)
    {
        var place = window.Owner.Transform;
        // Some windows are only passed on the way to another one.
        if (Focus.IsChosen && Focus.Selected is { } door && door != window.Owner && door.Transform.IsWithin(place))
            s_doors[window.Owner.Name] = door.Transform.Path[(place.Path.Length + 1)..];
    }

    [AtStart]
    static void Reset()
    {
        s_way.Clear();
        s_doors.Clear();
    }
}
