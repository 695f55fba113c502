using Quorvik.Core;

/// <summary>Will count over all sessions.</summary>
sealed class HxQemTracking : SimpleSingleton<HxQemTracking>, ISingletonInitialiser<HxAnalytics, GameSaveManager>
{
    public Task<bool> Initialise(HxAnalytics analytics, GameSaveManager save) => Task.FromResult(true);

    /// <summary>Each frame of a ride.</summary>
    public void OnGameManagerUpdate() { }
    /// <summary>The window is put away during a ride.</summary>
    public void OnApplicationPaused() { }

    /// <summary>What statistics are told of an item; null when there is none.</summary>
    public static string? GetItemQemString(string itemID, string? categoryOverride = null) => null;
    public static string GetItemQemString(Item item, string? categoryOverride = null) => item.QemGUID;
}
