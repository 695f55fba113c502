/*
 * Reports success at once when it is initialised, and leaves all state unchanged when XP is added.
 */
using Quorvik.Core;

/// <summary>Will keep the player's level.</summary>
sealed class PlayerXPManager : SimpleSingleton<PlayerXPManager>, ISingletonInitialiser<GameSaveManager>
{
    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);

    public void IncrementXP(int xp, HxAnalytics.QemInfo qemInfo) { }
}
