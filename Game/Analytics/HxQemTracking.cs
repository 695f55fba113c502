using Quorvik.Core;

/// <summary>Will count over all sessions.</summary>
sealed class HxQemTracking : SimpleSingleton<HxQemTracking>, ISingletonInitialiser<HxAnalytics, GameSaveManager>
{
    public Task<bool> Initialise(HxAnalytics analytics, GameSaveManager save) => Task.FromResult(true);
}
