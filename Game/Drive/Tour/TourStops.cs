using System.Reflection;
using Quorvik.TreeFlowManager;

/// <summary>Lists all screens for the tour, with the data from their TourAttribute.</summary>
static class TourStops
{
    const string Ride = "Game";

    /// <summary>States without a screen of their own, which are left out.</summary>
    static readonly string[] s_doors =
        ["Boot", "TitleScreen", nameof(MenuFrameOverlay), nameof(MissionsHubScreen), "Offerwall", "CloudSaveConflictScreen", Ride];

    static readonly Lazy<Dictionary<string, (TourAttribute Mark, MethodInfo Context)>> s_marks = new(() =>
    (
        from type in typeof(TourStops).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        from mark in method.GetCustomAttributes<TourAttribute>()
        select (mark, method)
    ).ToDictionary(pair => pair.mark.Place));

    /// <summary>Screens that open during a ride come last, so that one ride is enough.</summary>
    public static IEnumerable<string> Names()
    {
        var names = new List<string>();
        FlowManager.Instance.FlowMachine.Walk((state, _) =>
        {
            if (Scenes.Exists(state.Name) && !s_doors.Contains(state.Name)) names.Add(state.Name);
            return true;
        });
        return names.Distinct().OrderBy(IsOnRide);
    }

    public static object? Context(string place) => s_marks.Value.TryGetValue(place, out var mark) ? mark.Context.Invoke(null, null) : null;

    /// <summary>The place to open first: from the TourAttribute, otherwise the parent in the flow, otherwise the hub.</summary>
    public static string From(string place)
    {
        if (s_marks.Value.TryGetValue(place, out var mark) && mark.Mark.From != "") return mark.Mark.From;
        var state = FlowManager.Instance.FlowMachine.FindState(place)
            ?? throw new DriverException($"There is no place {place}. There are: {string.Join(", ", Names())}.");
        bool isFromHub = state is FlowDynamicState || state.Parent is null or { Name: "Boot" } || !Scenes.Exists(state.Parent.Name);
        return isFromHub ? nameof(MainHubScreen) : state.Parent!.Name;
    }

    static bool IsOnRide(string place) => place == Ride || place != nameof(MainHubScreen) && IsOnRide(From(place));
}
