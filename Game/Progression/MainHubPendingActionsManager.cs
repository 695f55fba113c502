using Quorvik.Core;

/// <summary>Will hold what waits for the player to come home.</summary>
sealed class MainHubPendingActionsManager : SimpleSingleton<MainHubPendingActionsManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
