/// <summary>Will show the story and the errands of the day.</summary>
static class MissionsHubScreen
{
    public static event Action? OnMissionsHubClosed { add { } remove { } }
    /// <summary>Given the tab.</summary>
    public static event Action<int>? OnTabChanged { add { } remove { } }
}
